/*
 * Declares the controller that maps bundle ids to records and shares one load among the callers
 * that ask for the same bundle. A request passes from the lookup methods to Register and
 * StartLoad, and comes back through the On methods, which finish in EndLoad. The maps have no lock
 * of their own.
 */
#pragma once
#include <map>
#include "engine_layer/assets_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"

class AssetBundlesCacheController;
class BundleLoad;

class AssetsController final : public Object, public IAssetsController {
    // One request for a bundle. Its record can differ from the registered one if a later request
    // replaced that, so EndLoad updates it separately.
    struct Caller {
        Info record;
        OnComplete onComplete;
        OnError onError;
    };
    // One running load and those who wait for it; they are called in the order in which they
    // asked.
    struct Load {
        std::shared_ptr<BundleLoad> work;
        std::vector<Caller> callers;
    };

    void PreDestroy() override;
    bool CheckBundleLoaded(const BundleKey& bundle) override;
    bool CheckBundleLoadedOrLoading(const BundleKey& bundle) override;
    void LoadEmbedBundle(const BundleKey& id, const OnComplete& onComplete, const OnError& onError) override;
    void LoadRemoteBundle(const QString& url, const OnComplete& onComplete, const OnError& onError) override;
    void LoadRemoteOrCachedBundle(const QString& url, quint32 version, const QString& cacheId, const OnComplete& onComplete,
                                  const OnError& onError) override;
    void LoadBundle(const Info& record, const OnComplete& onComplete, const OnError& onError) override;
    void AbortBundleLoading(const BundleKey& bundle) override;
    void UnloadBundle(const BundleKey& bundle, bool unloadObjects) override;
    void UnloadAllBundles(bool unloadObjects, const std::vector<BundleKey>& except) override;
    // Throws for an unknown bundle and for one that is not loaded.
    Info GetBundle(const BundleKey& id) override { return LoadedRecord(id, {}); }
    // Null for an unknown id. Unlike GetBundle it sends no info request, and the record it gives
    // need not be loaded.
    Info TryGetBundle(const BundleKey& id) override { return FindKnown(IdOf(id)); }
    quint64 GetBundleCacheSizeByCacheId(const QString& cacheId) override;
    quint64 GetCachedFilesSizeBytes() const override { return BundleCache::SizeBytes(); }
    void CleanCache() override { BundleCache::ClearAll(); }
    std::optional<SpriteAtlas> GetAtlas(const QString& name) override;
    Info LoadedRecord(const BundleKey& bundle, const QString& forAsset) override;

    QString IdOf(const BundleKey& key);
    Info Registered(const QString& id) const;
    Info FindKnown(const QString& id) const;
    Info Find(const BundleKey& key);
    Info FindOr(const Info& otherwise);
    void Register(const Info& record);
    void StartLoad(const Caller& caller);
    void OnProgress(const QString& id, double progress, quint64 bytes);
    void OnLoaded(const QString& id, const std::shared_ptr<Bundle>& bundle);
    void OnFailed(const QString& id, const AssetsException& error);
    // Takes the load out of the map and hands over its callers, so it can be called once per load.
    std::vector<Caller> EndLoad(const Info& record);
    const std::shared_ptr<AssetBundlesCacheController>& CacheRecord();

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IInjectionBinder> InjectionBinder{this};
    std::map<std::pair<TypeKey, QString>, QString> ids; // of enumerations' members
    std::map<QString, Info> bundles;                    // all that were ever loaded
    std::map<QString, Info> infoCache;                  // answers of OnBundleInfoRequest
    // By bundle id, from StartLoad to EndLoad; an id found here means that the load can be joined.
    std::map<QString, Load> loads;
    QStringList loaded; // in the order their loads ended
    // Null until CacheRecord is first called, so go through that method.
    std::shared_ptr<AssetBundlesCacheController> cacheRecord;
};
