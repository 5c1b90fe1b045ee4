#include "services/storage/internal/storage_controller.h"
#include <QUrl>
#include "engine/cloud/cloud.h"
#include "engine/scene/background.h"
#include "engine/web/web.h"

namespace services {
namespace {
template <class T> std::optional<T> decodeMedia(const QByteArray& bytes) {
    if constexpr (std::same_as<T, QString>) {
        return QString::fromUtf8(bytes);
    } else {
        auto asset = T::Decode(bytes);
        return asset ? std::optional(asset) : std::nullopt;
    }
}

QByteArray bytesToCache(const Image& image, const QByteArray&) { return image.EncodeToPng(); }

QByteArray bytesToCache(const AudioClip& clip, const QByteArray&) { return clip.EncodeToWav(); }

QByteArray bytesToCache(const QString&, const QByteArray& downloaded) { return downloaded; }

// Without port and query. It may hold anything: the file storage refuses what leads out of the cache.
QString mediaCachePath(const QUrl& url) {
    const auto path = url.path(QUrl::FullyEncoded).toLatin1().replace('+', ' ');
    return url.host() + u'/' + QUrl::fromPercentEncoding(path.mid(1));
}

// Without being asked for the media, the cloud's file storage answers with a file's description.
QString mediaDownloadUrl(const QString& url) {
    const auto& storage = Cloud::Settings().storageUrl;
    const bool isDescription = !storage.isEmpty() && url.startsWith(storage + "/v0/b/") && !url.contains("?alt=media");
    return isDescription ? url + "?alt=media" : url;
}
}

template <class T> void StorageController::GetAll(QStringList urls, const OnAll<T>& onComplete) {
    if (urls.isEmpty()) return onComplete({});
    urls.removeDuplicates();
    const auto results = std::make_shared<StorageRequestResults<T>>();
    const auto collect = [results, count = urls.size(), onComplete](const StorageRequestResult<T>& result) {
        results->emplace(result.url, result);
        if (std::ssize(*results) == count) onComplete(*results);
    };
    for (const auto& url : urls) GetOne<T>(url, {this, collect});
}

template <class T> void StorageController::GetOne(const QString& url, const OnOne<T>& onComplete) {
    const auto& kept = std::get<Assets<T>>(memory);
    if (const auto found = kept.find(url); found != kept.end()) return onComplete({url, found->second});

    const QUrl address(url);
    if (!address.isValid() || address.isRelative() || address.host().isEmpty())
        return onComplete(Fail<T>(url, StorageFailReason::InvalidUrl, "Invalid url string: " + url));

    const auto path = mediaCachePath(address);
    Log.Debug("CachePath: {0}", path);
    const auto asset = std::make_shared<std::optional<T>>();
    const auto onRead = [=, this](FileStorageResult result) {
        if (*asset) return onComplete(Keep(url, **asset));
        if (result == FileStorageResult::Success) Log.Warn("The cached file is damaged and will be replaced: {0}", path);
        Download(url, onComplete);
    };
    FileStorageController->LoadInBackground(path, [asset](const QByteArray& bytes) { *asset = decodeMedia<T>(bytes); }, {this, onRead});
}

template <class T> void StorageController::Download(const QString& url, const OnOne<T>& onComplete) {
    Log.Debug("Loading: {0}", url);
    const auto onResponse = [this, url, onComplete](const WebResponse& response) {
        if (response.IsSuccess())
            return Background::Run(
                [body = response.body] { return decodeMedia<T>(body); },
                {this, [=, this, body = response.body](const std::optional<T>& asset) { onComplete(TakeDownload(url, body, asset)); }});
        const auto message = Format("Download file failed : {0} {1}", mediaDownloadUrl(url), response.error);
        onComplete(Fail<T>(url, StorageFailReason::DownloadFromStorageFail, message));
    };
    Web::Send({.url = mediaDownloadUrl(url), .timeout = DownloadTimeout}, {this, onResponse});
}

template <class T>
StorageRequestResult<T> StorageController::TakeDownload(const QString& url, const QByteArray& body, const std::optional<T>& asset) {
    if (!asset) return Fail<T>(url, StorageFailReason::UnknownTargetType, "Get file failed : Unknown target type");
    FileStorageController->SaveInBackground(mediaCachePath(url), [=] { return bytesToCache(*asset, body); });
    return Keep(url, *asset);
}

// Of two that came for one URL, the first is kept and shared.
template <class T> StorageRequestResult<T> StorageController::Keep(const QString& url, const T& asset) {
    return {url, std::get<Assets<T>>(memory).try_emplace(url, asset).first->second};
}

template <class T> StorageRequestResult<T> StorageController::Fail(const QString& url, StorageFailReason reason, const QString& message) {
    Log.Error(message);
    return {url, {}, reason, std::make_exception_ptr(std::runtime_error(message.toStdString()))};
}

void StorageController::Request(const QString& url, const OnOne<Image>& onComplete) { GetOne<Image>(url, onComplete); }

void StorageController::Request(const QString& url, const OnOne<AudioClip>& onComplete) { GetOne<AudioClip>(url, onComplete); }

void StorageController::Request(const QString& url, const OnOne<QString>& onComplete) { GetOne<QString>(url, onComplete); }

void StorageController::Request(const QStringList& urls, const OnAll<Image>& onComplete) { GetAll<Image>(urls, onComplete); }

void StorageController::Request(const QStringList& urls, const OnAll<AudioClip>& onComplete) { GetAll<AudioClip>(urls, onComplete); }

void StorageController::Request(const QStringList& urls, const OnAll<QString>& onComplete) { GetAll<QString>(urls, onComplete); }
}
