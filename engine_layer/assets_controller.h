#pragma once
#include "engine/files/assets.h"
#include "engine_layer/asset_bundle_info.h"
#include "framework/core/event.h"
#include "framework/core/listeners.h"

struct AssetsEvent {
    inline static constexpr Event<AssetBundleInfo::Ptr> BundleLoadingStart{type<AssetsEvent>, "BundleLoadingStart"};
    inline static constexpr Event<AssetBundleInfo::Ptr> BundleLoadingProgress{type<AssetsEvent>, "BundleLoadingProgress"};
    inline static constexpr Event<AssetBundleInfo::Ptr> BundleLoadingSuccess{type<AssetsEvent>, "BundleLoadingSuccess"};
    inline static constexpr Event<AssetBundleInfo::Ptr, std::exception_ptr> BundleLoadingFail{type<AssetsEvent>, "BundleLoadingFail"};
};

enum class AssetsAtlasProcessingMode { Strict = 1, Soft = 2 };
struct AssetBundleInfoSetting {
    static constexpr int None = 0, RequestMissingInfo = 1, CacheInfo = 2, CreateMissingInfo = 4;
};

// Names a bundle: by its id, by a member of an enumeration, or by its record.
struct BundleKey {
    BundleKey(const QString& i) : id(i) {}
    BundleKey(const char* i) : id(i) {}
    BundleKey(AssetBundleInfo::Ptr r) : id(r->BundleId), record(std::move(r)) {}
    template <class E>
    requires std::is_enum_v<E> BundleKey(E member) : id(QString::fromStdString(enumName(member))), enumeration(&typeInfo<E>) {}
    QString id;
    AssetBundleInfo::Ptr record;
    TypeKey enumeration = nullptr;
};

// Loads bundles and hands out what is in them. Misuse throws an AssetsException. A load never does: it ends in a later
// frame with one of its callbacks and then its event. Loading what is being loaded joins that load.
class IAssetsController {
public:
    using Info = AssetBundleInfo::Ptr;
    using OnComplete = OptionalCallback<Info>;
    using OnError = OptionalCallback<AssetsException>;
    virtual ~IAssetsController() = default;

    AssetsAtlasProcessingMode AtlasProcessingMode = AssetsAtlasProcessingMode::Strict;
    int BundleInfoSettings =
        AssetBundleInfoSetting::RequestMissingInfo | AssetBundleInfoSetting::CacheInfo | AssetBundleInfoSetting::CreateMissingInfo;
    // A listener answers through the pointer.
    Signal<QString, Info*> OnBundleInfoRequest;         // the record of an unknown id
    Signal<QString, QString*> OnBundleStringIdentifier; // the id of a member's name, unless it is that in lower case

    virtual bool CheckBundleLoaded(const BundleKey& bundle) = 0;
    virtual bool CheckBundleLoadedOrLoading(const BundleKey& bundle) = 0;
    // These three use the record that is known for the id as it is.
    virtual void LoadEmbedBundle(const BundleKey& id, const OnComplete& onComplete = {}, const OnError& onError = {}) = 0;
    virtual void LoadRemoteBundle(const QString& url, const OnComplete& onComplete = {}, const OnError& onError = {}) = 0;
    virtual void LoadRemoteOrCachedBundle(const QString& url, quint32 version, const QString& cacheId = {},
                                          const OnComplete& onComplete = {}, const OnError& onError = {}) = 0;
    // A new record of a known id takes over the old one's state, and its place.
    virtual void LoadBundle(const Info& record, const OnComplete& onComplete = {}, const OnError& onError = {}) = 0;
    virtual void AbortBundleLoading(const BundleKey& bundle) = 0; // the load fails with BundleLoadingAborted
    virtual void UnloadBundle(const BundleKey& bundle, bool unloadObjects) = 0;
    virtual void UnloadAllBundles(bool unloadObjects, const std::vector<BundleKey>& except = {}) = 0;
    virtual Info GetBundle(const BundleKey& id) = 0;    // a loaded one
    virtual Info TryGetBundle(const BundleKey& id) = 0; // loaded or not; null when it is unknown

    virtual quint64 GetBundleCacheSizeByCacheId(const QString& cacheId) = 0;
    virtual quint64 GetCachedFilesSizeBytes() const = 0;
    virtual void CleanCache() = 0;

    // T is TemplateAsset, DataAsset or SpriteAtlas.
    template <class T> T GetAsset(const BundleKey& bundle, const QString& name) {
        auto record = LoadedRecord(bundle, name);
        if (auto asset = T::Find(record->Bundle, name)) return *asset;
        ThrowAssetNotFound(*record, name);
    }
    template <class T> std::optional<T> TryGetAsset(const BundleKey& bundle, const QString& name) {
        return T::Find(LoadedRecord(bundle, {})->Bundle, name);
    }
    // From the loaded bundle whose record declares it. A missing one throws, or in the soft mode gives nothing.
    virtual std::optional<SpriteAtlas> GetAtlas(const QString& name) = 0;

private:
    virtual Info LoadedRecord(const BundleKey& bundle, const QString& forAsset) = 0;
    [[noreturn]] static void ThrowAssetNotFound(const AssetBundleInfo& record, const QString& name);
};
