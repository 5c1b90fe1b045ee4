/*
 * Pairs a plain record of one downloaded bundle with the controller that stores such records by
 * cache id and writes them to a JSON file.
 */
#pragma once
#include <map>
#include "engine_layer/app_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"

struct AssetBundleCacheInfo {
    QString CacheId, BundleName, BundleUrl;
    quint32 BundleVersion = 0;
    quint64 BundleSizeBytes = 0;
};

// What was last downloaded for each cache id.
class AssetBundlesCacheController final : public Object {
public:
    static constexpr const char* AssetBundlesCacheInfoFileName = "asset_bundles_cache_info.json";
    // Gives a copy, or nothing for an unknown id, so a later RecordCacheInfo does not change what
    // the caller holds.
    std::optional<AssetBundleCacheInfo> GetBundleCacheInfo(const QString& cacheId) const;
    void RecordCacheInfo(const AssetBundleCacheInfo& info);

private:
    void PostConstruct() override;
    void PreDestroy() override { Log.Debug("PreDestroy"); }
    void Load();
    void Save() const;

    Logger Log{this, LogLevel::Warning};
    Inject<IAppController> AppController{this};
    std::map<QString, AssetBundleCacheInfo> infos;
    QString path;
};
