/*
 * Declares the media store with what it remembers between requests: finished assets, downloads
 * under way and URLs that stalled. The constants limit how long a list waits and how long a
 * stalled URL is left alone. The Request overloads implement the interface, and the templates they
 * call pick the maps of their type from the tuples.
 */
#pragma once
#include <tuple>
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "services/storage/file_storage_controller.h"
#include "services/storage/storage_controller.h"

namespace services {

class StorageController final : public Object, public IStorageController {
public:
    // Longer than a list waits, so a download may outlive the list that began it.
    static constexpr double DownloadTimeout = 60; // seconds
    static constexpr double Patience = 5;         // seconds without a byte, for a list…
    static constexpr double LongestWait = 10;     // …and in all, however steadily a slow line brings something
    static constexpr double StallSeconds = 60;    // for which a URL that has timed out is not asked for again

private:
    template <class T> using OnOne = Callback<StorageRequestResult<T>>;
    template <class T> using OnAll = Callback<StorageRequestResults<T>>;
    template <class T> using Assets = std::map<QString, T>; // by URL
    template <class T> struct Download {
        // Begins with the one who caused the download; later ones are added until it ends.
        std::vector<OnOne<T>> waiting;
        double heardAt; // when it began, or its last byte came
    };
    template <class T> using Downloads = std::map<QString, Download<T>>;
    template <class T> struct List;

    void Request(const QString& url, const OnOne<Image>& onComplete) override;
    void Request(const QString& url, const OnOne<AudioClip>& onComplete) override;
    void Request(const QString& url, const OnOne<QString>& onComplete) override;
    void Request(const QStringList& urls, const OnAll<Image>& onComplete) override;
    void Request(const QStringList& urls, const OnAll<AudioClip>& onComplete) override;
    void Request(const QStringList& urls, const OnAll<QString>& onComplete) override;

    template <class T> void GetAll(QStringList urls, const OnAll<T>& onComplete);
    // Checks the list again after each delay until it is answered.
    template <class T> void GiveUpWaiting(const std::shared_ptr<List<T>>& list);
    template <class T> void GetOne(const QString& url, const OnOne<T>& onComplete);
    // For what neither memory nor the file cache could give.
    template <class T> void Fetch(const QString& url, const OnOne<T>& onComplete);
    template <class T> StorageRequestResult<T> TakeDownload(const QString& url, const QByteArray& body, const std::optional<T>& asset);
    // Returns the asset that is in memory afterwards, which may be an earlier one than that passed
    // in.
    template <class T> StorageRequestResult<T> Keep(const QString& url, const T& asset);
    template <class T> StorageRequestResult<T> Fail(const QString& url, StorageFailReason reason, const QString& message);

    Logger Log{this, LogLevel::Warning};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IFileStorageController> FileStorageController{this};
    // Nothing is taken out, so an asset stays as long as the controller. std::get finds a map by
    // its type, which works because the three types differ.
    std::tuple<Assets<Image>, Assets<AudioClip>, Assets<QString>> memory;
    std::tuple<Downloads<Image>, Downloads<AudioClip>, Downloads<QString>> downloads;
    // Shared by the three kinds: a URL that stalled as a picture is refused as a text as well. A
    // successful response clears it.
    std::map<QString, double> stalledAt; // by URL
};
}
