#pragma once
#include <QStringList>
#include <memory>
#include <stdexcept>
#include "framework/core/enum_name.h"

class Bundle;

enum class AssetsExceptionType {
    AgentAlreadyInitialised = 1,
    UnknownBundleType = 10,
    UnknownBundle = 11,
    BundleNotFound = 20,
    BundleLoadingNetworkError = 21,
    BundleLoadingHttpError = 22,
    BundleLoadingProcessingError = 23,
    BundleLoadingStorageError = 24,
    BundleAlreadyLoaded = 25,
    BundleNotLoaded = 26,
    BundleLoadingAborted = 27,
    AssetNotFound = 30,
    AtlasNotFound = 40,
    AtlasBundleNotLoaded = 41,
    BundleInfoUpdateError = 50
};
struct AssetsException : std::runtime_error {
    explicit AssetsException(AssetsExceptionType type, const QString& detail = {});
    AssetsExceptionType type;
};

// Which bundle, from where, and how far it has come. Its maker, the assets controller and the events share one.
struct AssetBundleInfo : std::enable_shared_from_this<AssetBundleInfo> {
    using Ptr = std::shared_ptr<AssetBundleInfo>;
    static Ptr FromId(const QString& id); // comes with the app
    template <class E>
    requires std::is_enum_v<E>
    static Ptr FromId(E id) { return FromId(EnumToStringIdentifier(id)); }
    static Ptr FromUrl(const QString& url);
    static Ptr FromUrlCached(const QString& url, quint32 version, const QString& cacheId = {});
    template <class E> static QString EnumToStringIdentifier(E id) { return QString::fromStdString(enumName(id)).toLower(); }

    QString BundleId; // a remote one's is its URL
    QString BundleUrl;
    quint32 BundleVersion = 0;
    QString CacheId; // its slot in the cache record; a newer download for the slot replaces the older
    double LoadingProgress = 0;
    quint64 DownloadedBytes = 0;
    QStringList AtlasesNames;
    std::shared_ptr<::Bundle> Bundle;
    bool IsEmbedBundle = false, IsLoading = false, IsAborted = false, IsCacheEnabled = false;

    bool IsRemoteBundle() const { return !IsEmbedBundle; }
    bool IsLoaded() const;
    bool HasAtlases() const { return !AtlasesNames.isEmpty(); }
    const QString& ToString() const { return BundleId; }
    // These two throw unless it is loaded.
    QStringList GetAllScenePaths() const;
    QStringList GetAllAssetNames() const;

    Ptr AddAtlasesNames(const QStringList& names);
    void OverrideBundleUrl(const QString& url) { BundleUrl = url; }
    void SetLoading();
    void SetAborted() { IsAborted = true; }
    void SetLoadingProgress(double progress, quint64 downloadedBytes);
    void SetLoaded(std::shared_ptr<::Bundle> bundle);
    void Clean();
    void Update(const AssetBundleInfo& other); // takes over all of another with the same id
};
