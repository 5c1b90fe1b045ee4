#pragma once
#include "engine/scene/routine.h"
#include "engine/web/web.h"
#include "engine_layer/asset_bundle_info.h"

class AssetBundlesCacheController;
struct OpenedBundle {
    std::shared_ptr<Bundle> bundle;
    std::exception_ptr error;
};

// One load, a step a frame: some progress, then one end. Freeing it ends it in silence.
class BundleLoad final : public Object {
public:
    struct Reports {
        Callback<double, quint64> progress;
        Callback<std::shared_ptr<Bundle>> complete;
        Callback<AssetsException> error;
    };
    // `cacheRecord` is given for a cached download that has a cache id.
    BundleLoad(AssetBundleInfo::Ptr record, std::shared_ptr<AssetBundlesCacheController> cacheRecord, Reports reports);
    void Start();
    void Drop() { isDropped = true; } // also from inside one of its reports
    AssetsException AbortError() const;

    AssetBundleInfo::Ptr record; // another may take its place meanwhile

private:
    Routine Run();
    Routine LoadEmbedded();
    Routine LoadRemote();
    Routine Download();
    Routine Open(std::function<std::shared_ptr<Bundle>()> inBackground);
    Routine Pause(double progress, quint64 bytes);
    QString EmbeddedPath() const;
    void DropStaleCopy();
    void Report(double progress, quint64 bytes);

    std::shared_ptr<AssetBundlesCacheController> cacheRecord;
    Reports reports;
    WebResponse response;
    double downloadedPart = 0;
    quint64 downloadedBytes = 0;
    std::optional<OpenedBundle> opened;
    std::shared_ptr<Bundle> bundle;
    bool isDropped = false;
};
