/*
 * Makes bundle records for the three sources, embedded, downloaded and cached, and carries them
 * through loading, loaded and cleaned. A record is shared, so whoever holds it sees each change.
 * Asking for contents goes through IsLoaded first.
 */
#include "engine_layer/asset_bundle_info.h"
#include "engine/files/bundle.h"

AssetsException::AssetsException(AssetsExceptionType t, const QString& detail) :
    runtime_error(describeError(t, detail.toStdString())), type(t) {}

AssetBundleInfo::Ptr AssetBundleInfo::FromId(const QString& id) {
    auto info = std::make_shared<AssetBundleInfo>();
    info->BundleId = id;
    info->IsEmbedBundle = true;
    return info;
}

AssetBundleInfo::Ptr AssetBundleInfo::FromUrl(const QString& url) {
    auto info = std::make_shared<AssetBundleInfo>();
    // The URL is also the id, so two records of one URL name the same bundle.
    info->BundleId = info->BundleUrl = url;
    return info;
}

AssetBundleInfo::Ptr AssetBundleInfo::FromUrlCached(const QString& url, quint32 version, const QString& cacheId) {
    auto info = FromUrl(url);
    info->BundleVersion = version;
    info->CacheId = cacheId;
    info->IsCacheEnabled = true;
    return info;
}

// The record may still point to a bundle that has been unloaded meanwhile.
bool AssetBundleInfo::IsLoaded() const { return Bundle && !Bundle->IsUnloaded(); }

QStringList AssetBundleInfo::GetAllScenePaths() const {
    if (!IsLoaded()) throw AssetsException(AssetsExceptionType::BundleNotLoaded, BundleId);
    return Bundle->ScenePaths();
}

QStringList AssetBundleInfo::GetAllAssetNames() const {
    if (!IsLoaded()) throw AssetsException(AssetsExceptionType::BundleNotLoaded, BundleId);
    return Bundle->AssetNames();
}

AssetBundleInfo::Ptr AssetBundleInfo::AddAtlasesNames(const QStringList& names) {
    AtlasesNames += names;
    return shared_from_this();
}

void AssetBundleInfo::SetLoading() {
    IsLoading = true;
    // Clears an earlier abort, so the same record can be loaded again.
    IsAborted = false;
}

void AssetBundleInfo::SetLoadingProgress(double progress, quint64 downloadedBytes) {
    LoadingProgress = progress;
    DownloadedBytes = downloadedBytes;
}

void AssetBundleInfo::SetLoaded(std::shared_ptr<::Bundle> bundle) {
    Bundle = std::move(bundle);
    IsLoading = false;
}

void AssetBundleInfo::Clean() {
    Bundle = nullptr;
    IsLoading = IsAborted = false;
}

void AssetBundleInfo::Update(const AssetBundleInfo& other) {
    // Checked before anything is overwritten. The copy leaves the shared ownership alone, since
    // enable_shared_from_this does not assign it, so pointers to this record stay good.
    if (other.BundleId != BundleId) throw AssetsException(AssetsExceptionType::BundleInfoUpdateError);
    *this = other;
}
