/*
 * Gets media by URL from the nearest place that has them: memory, then the file cache, then the
 * web. GetOne goes this way for one URL, and Fetch lets those who ask during a download share it.
 * What arrives is decoded in the background, then kept in memory while its file is written. GetAll
 * collects the answers for several URLs, and GiveUpWaiting ends a list that takes too long.
 * Images, sounds and texts have separate memories and downloads, but share the cache paths and the
 * record of stalled URLs.
 */
#include "services/storage/internal/storage_controller.h"
#include <QUrl>
#include "engine/cloud/cloud.h"
#include "engine/scene/background.h"
#include "engine/scene/stage.h"
#include "engine/web/web.h"

namespace services {
namespace {
// A network's own log-in page also comes with status 200.
bool isWebPage(const QByteArray& bytes) {
    // The conversion drops a byte order mark and trimmed the blanks before the text, so
    // "\n<!DOCTYPE" counts as a page and "WEBVTT" does not. A text that itself begins with < is
    // refused too.
    return QString::fromUtf8(bytes.left(100)).trimmed().startsWith(u'<');
}

template <class T> std::optional<T> decodeMedia(const QByteArray& bytes) {
    if constexpr (std::same_as<T, QString>) {
        return isWebPage(bytes) ? std::nullopt : std::optional(QString::fromUtf8(bytes));
    } else {
        // Needs no check for web pages: bytes that are no picture or sound fail to decode.
        auto asset = T::Decode(bytes);
        return asset ? std::optional(asset) : std::nullopt;
    }
}

// A cached picture is PNG whatever its name says, so a .jpg path may hold PNG bytes. Reading back
// works because Decode is given the bytes alone.
QByteArray bytesToCache(const Image& image, const QByteArray&) { return image.EncodeToPng(); }

QByteArray bytesToCache(const AudioClip& clip, const QByteArray&) { return clip.EncodeToWav(); }

QByteArray bytesToCache(const QString&, const QByteArray& downloaded) { return downloaded; }

// Without port and query. It may hold anything: the file storage refuses what leads out of the cache.
QString mediaCachePath(const QUrl& url) {
    // For host h, the path /a%2Fb+c.jpg?x=1 gives h/a/b c.jpg. The plus is replaced while the path
    // is still encoded, so that a plus written as %2B stays one. URLs that differ only in their
    // query share a file.
    const auto path = url.path(QUrl::FullyEncoded).toLatin1().replace('+', ' ');
    return url.host() + u'/' + QUrl::fromPercentEncoding(path.mid(1));
}

// Without being asked for the media, the cloud's file storage answers with a file's description.
QString mediaDownloadUrl(const QString& url) {
    const auto& storage = Cloud::Settings().storageUrl;
    // With no storage URL set, the prefix alone would be compared, hence the check for empty.
    const bool isDescription = !storage.isEmpty() && url.startsWith(storage + "/v0/b/") && !url.contains("?alt=media");
    return isDescription ? url + "?alt=media" : url;
}
}

template <class T> struct StorageController::List {
    QStringList missing;
    StorageRequestResults<T> results;
    std::optional<OnAll<T>> onComplete; // until it is called
    double askedAt = Stage::Now().Time();
    double heardAt = 0; // when the last one came

    // The callback is taken out before it is called, so a list answers once even if late results
    // complete it again.
    void Complete() {
        if (const auto callback = std::exchange(onComplete, {})) (*callback)(results);
    }
};

template <class T> void StorageController::GetAll(QStringList urls, const OnAll<T>& onComplete) {
    if (urls.isEmpty()) return onComplete({});
    urls.removeDuplicates();
    const auto list = std::make_shared<List<T>>(List<T>{urls, {}, onComplete});
    // The callbacks share the list and keep it alive until the last of them is gone.
    const auto collect = [list](const StorageRequestResult<T>& result) {
        // After the list has given up, a late result does not replace the failure noted for its
        // URL.
        list->results.emplace(result.url, result);
        list->missing.removeOne(result.url);
        list->heardAt = Stage::Now().Time();
        if (list->missing.isEmpty()) list->Complete();
    };
    // Goes through `urls` and not list->missing: what is in memory is answered at once, and
    // collect then takes it out of `missing` during the loop.
    for (const auto& url : urls) GetOne<T>(url, {this, collect});
    list->heardAt = 0; // what was there at once tells nothing of the line
    GiveUpWaiting(list);
}

// Once nothing has come for a while, or all of it takes too long.
template <class T> void StorageController::GiveUpWaiting(const std::shared_ptr<List<T>>& list) {
    if (!list->onComplete) return;
    const auto& underWay = std::get<Downloads<T>>(downloads);
    for (const auto& url : list->missing) {
        const auto download = underWay.find(url);
        // A URL without a download is still being read from disk and counts as heard of just now.
        // The newest sign from any URL counts for the whole list.
        list->heardAt = std::max(list->heardAt, download == underWay.end() ? Stage::Now().Time() : download->second.heardAt);
    }
    // A list asked for at 0 whose last byte came at 3 has min(3 + 5, 0 + 10) - 5 = 3 seconds left
    // at time 5. If bytes keep coming, it ends at 10.
    const double left = std::min(list->heardAt + Patience, list->askedAt + LongestWait) - Stage::Now().Time();
    // Bytes that come meanwhile move the end, so the time left is worked out again after the
    // delay.
    if (left > 0) return void(AsyncResolver->DelayedCall({this, [this, list] { GiveUpWaiting(list); }}, left));
    // Only the list gives up. The downloads run on, and what they bring still goes to memory and
    // disk.
    for (const auto& url : list->missing)
        list->results.emplace(url, Fail<T>(url, StorageFailReason::DownloadFromStorageFail, "Not waiting any longer for " + url));
    list->Complete();
}

template <class T> void StorageController::GetOne(const QString& url, const OnOne<T>& onComplete) {
    const auto& kept = std::get<Assets<T>>(memory);
    if (const auto found = kept.find(url); found != kept.end()) return onComplete({url, found->second});

    const QUrl address(url);
    // A relative address or one without a host is refused before disk or web is touched.
    if (!address.isValid() || address.isRelative() || address.host().isEmpty())
        return onComplete(Fail<T>(url, StorageFailReason::InvalidUrl, "Invalid url string: " + url));

    const auto path = mediaCachePath(address);
    Log.Debug("CachePath: {0}", path);
    // Filled on the background thread and read in onRead, which runs after it.
    const auto asset = std::make_shared<std::optional<T>>();
    const auto onRead = [=, this](FileStorageResult result) {
        if (*asset) return onComplete(Keep(url, **asset));
        // Success without an asset means that the file was read but could not be decoded; the
        // download then overwrites it.
        if (result == FileStorageResult::Success) Log.Warn("The cached file is damaged and will be replaced: {0}", path);
        Fetch(url, onComplete);
    };
    FileStorageController->LoadInBackground(path, [asset](const QByteArray& bytes) { *asset = decodeMedia<T>(bytes); }, {this, onRead});
}

// Whoever asks for what is on its way waits for that.
template <class T> void StorageController::Fetch(const QString& url, const OnOne<T>& onComplete) {
    auto& underWay = std::get<Downloads<T>>(downloads);
    if (const auto found = underWay.find(url); found != underWay.end()) return found->second.waiting.push_back(onComplete);
    const double now = Stage::Now().Time();
    // A URL that stalled at 100 is refused until 160, without a request.
    if (const auto stall = stalledAt.find(url); stall != stalledAt.end() && now < stall->second + StallSeconds)
        return onComplete(Fail<T>(url, StorageFailReason::DownloadFromStorageFail, "Not asked for again so soon: " + url));

    Log.Debug("Loading: {0}", url);
    // The entry must exist before the request is sent, as the callbacks for progress and arrival
    // look it up with at().
    underWay[url] = {{onComplete}, now};
    const auto finish = [this, url](const StorageRequestResult<T>& result) {
        // The entry is taken out before the callbacks run, so one that asks for the same URL again
        // does not add to the list being walked.
        const auto ended = std::get<Downloads<T>>(downloads).extract(url);
        for (const auto& callback : ended.mapped().waiting) Stage::Guard("media", [&] { callback(result); });
    };
    const auto onArrived = [=, this](const WebResponse& response) {
        if (response.IsSuccess()) {
            stalledAt.erase(url);
            // The download stays listed while its body is decoded, so whoever asks in the meantime
            // still joins it.
            return Background::Run(
                [body = response.body] { return decodeMedia<T>(body); },
                {this, [=, this, body = response.body](const std::optional<T>& asset) { finish(TakeDownload(url, body, asset)); }});
        }
        const double time = Stage::Now().Time();
        // Only a failure after more than 5 silent seconds counts as a stall. A quick refusal by
        // the server is not remembered, and the next request tries again.
        if (time > std::get<Downloads<T>>(downloads).at(url).heardAt + Patience) stalledAt[url] = time;
        const auto message = Format("Download file failed : {0} {1}", mediaDownloadUrl(url), response.error);
        finish(Fail<T>(url, StorageFailReason::DownloadFromStorageFail, message));
    };
    // GiveUpWaiting reads this time to see whether the line is still alive.
    const auto onProgress = [this, url](double, qint64) { std::get<Downloads<T>>(downloads).at(url).heardAt = Stage::Now().Time(); };
    // Six connections go to a host at once. Where it is the app's server too, media that hang must leave it some.
    Web::Send({.url = mediaDownloadUrl(url), .timeout = DownloadTimeout, .line = "media", .abreast = 4}, {this, onArrived},
              {this, onProgress});
}

template <class T>
StorageRequestResult<T> StorageController::TakeDownload(const QString& url, const QByteArray& body, const std::optional<T>& asset) {
    // Nothing is kept of bytes that cannot be decoded, so the next request downloads them again.
    if (!asset) return Fail<T>(url, StorageFailReason::UnknownTargetType, "Get file failed : Unknown target type");
    // The work holds copies of asset and body, since it runs after this method has returned.
    FileStorageController->SaveInBackground(mediaCachePath(url), [=] { return bytesToCache(*asset, body); });
    return Keep(url, *asset);
}

// Of two that came for one URL, the first is kept and shared.
template <class T> StorageRequestResult<T> StorageController::Keep(const QString& url, const T& asset) {
    return {url, std::get<Assets<T>>(memory).try_emplace(url, asset).first->second};
}

// Logs the message and sets the exception, by which IsSuccess knows a failure.
template <class T> StorageRequestResult<T> StorageController::Fail(const QString& url, StorageFailReason reason, const QString& message) {
    Log.Error(message);
    return {url, {}, reason, std::make_exception_ptr(std::runtime_error(message.toStdString()))};
}

// Virtual methods cannot be templates, so an overload for each type leads to the shared template.
void StorageController::Request(const QString& url, const OnOne<Image>& onComplete) { GetOne<Image>(url, onComplete); }

void StorageController::Request(const QString& url, const OnOne<AudioClip>& onComplete) { GetOne<AudioClip>(url, onComplete); }

void StorageController::Request(const QString& url, const OnOne<QString>& onComplete) { GetOne<QString>(url, onComplete); }

void StorageController::Request(const QStringList& urls, const OnAll<Image>& onComplete) { GetAll<Image>(urls, onComplete); }

void StorageController::Request(const QStringList& urls, const OnAll<AudioClip>& onComplete) { GetAll<AudioClip>(urls, onComplete); }

void StorageController::Request(const QStringList& urls, const OnAll<QString>& onComplete) { GetAll<QString>(urls, onComplete); }
}
