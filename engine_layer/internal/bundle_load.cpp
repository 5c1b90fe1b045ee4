/*
 * Carries out one bundle load as a routine. Run picks the embedded or the remote way, turns
 * whatever is thrown into an AssetsException and reports a single end, unless the load was
 * dropped. Waiting goes through Pause, which reports progress, lets a frame pass and then looks
 * for an abort. Reading, unpacking and writing of remote bundles is handed to the background by
 * Open.
 */
#include "engine_layer/internal/bundle_load.h"
#include "engine/canvas/templates.h"
#include "engine/files/bundle.h"
#include "engine/files/storage.h"
#include "engine/scene/background.h"
#include "engine/scene/stage.h"
#include "engine_layer/internal/asset_bundles_cache_controller.h"

// Nothing when there is no copy, and when it is damaged: then it is fetched again.
static std::shared_ptr<Bundle> openCachedBundle(const QString& path) {
    const auto packed = Storage::Read(path);
    try {
        return packed ? Bundle::Unpack(*packed) : nullptr;
    } catch (const BundleException&) { return nullptr; }
}

// Nobody waits for this: a template that is needed sooner is loaded then, and frames in which an answer is awaited are left
// to that. A faulty one is reported, and fails whoever needs it.
static Routine prepareOverFrames(std::weak_ptr<const Bundle> of) {
    const auto templates = of.lock()->TemplatePaths();
    co_await NextFrame();
    for (const auto& path : templates) {
        while (Web::InFlight() + Background::InFlight() > 0) co_await NextFrame();
        // Only a weak pointer is kept across frames, so preparing does not hold the bundle in
        // memory and stops once it is freed or unloaded.
        if (const auto bundle = of.lock(); !bundle || bundle->IsUnloaded()) co_return;
        Stage::Guard("template", [&] { Templates::Now().Prepare(path); });
        co_await SpareTime();
    }
}

BundleLoad::BundleLoad(AssetBundleInfo::Ptr r, std::shared_ptr<AssetBundlesCacheController> c, Reports to) :
    record(std::move(r)), cacheRecord(std::move(c)), reports(std::move(to)) {}

void BundleLoad::Start() {
    Routines::Now().Start(*this, [this] { return Run(); });
}

QString BundleLoad::EmbeddedPath() const { return Storage::BundleFolder() + u'/' + record->BundleId; }

AssetsException BundleLoad::AbortError() const {
    return AssetsException(AssetsExceptionType::BundleLoadingAborted, record->IsEmbedBundle ? EmbeddedPath() : QString());
}

Routine BundleLoad::Run() {
    using enum AssetsExceptionType;
    // Kept until after the try block, so that an error thrown by the receiver of a report is not
    // mistaken for a failure of the load.
    std::optional<AssetsException> failure;
    try {
        if (record->IsEmbedBundle)
            co_await LoadEmbedded();
        else
            co_await LoadRemote();
    } catch (const AssetsException& error) { failure = error; } catch (const StorageException& error) {
        failure.emplace(BundleLoadingStorageError, error.what());
    } catch (const std::exception& error) {
        // For an embedded bundle the remaining errors are told as not found, with the path that
        // was tried; the original message is not passed on.
        failure = record->IsEmbedBundle ? AssetsException(BundleNotFound, EmbeddedPath())
                                        : AssetsException(BundleLoadingProcessingError, error.what());
    }
    // The callers of a dropped load have had their end already. Another report would look for an
    // entry in `loads` that is gone or belongs to a newer load.
    if (isDropped) co_return;
    if (failure)
        reports.error(*failure);
    else
        reports.complete(bundle);
}

void BundleLoad::Report(double progress, quint64 bytes) {
    Stage::Guard("bundle progress", [&] { reports.progress(progress, bytes); });
}

Routine BundleLoad::Pause(double progress, quint64 bytes) {
    Report(progress, bytes);
    co_await NextFrame();
    // Checked after the frame, so an abort made by a progress listener or by other code during the
    // wait is seen here. The record is read anew each time, as it may have been replaced.
    if (record->IsAborted) throw AbortError();
}

Routine BundleLoad::LoadEmbedded() {
    co_await Pause(0, 0);
    // The id becomes the last part of a file path, so it has to be a plain name.
    if (!Storage::IsPlainName(record->BundleId)) throw BundleException("Not a bundle's name");
    bundle = Bundle::Open(EmbeddedPath());
    // The routine belongs to an object of its own, held by the lambda, because this load is let go
    // once it has reported its end and preparing goes on after that.
    const auto host = Make<Object>();
    Routines::Now().Start(*host, [host, of = std::weak_ptr(bundle)] { return prepareOverFrames(of); });
    Report(1, 0);
}

Routine BundleLoad::LoadRemote() {
    auto name = BundleCache::NameOf(record->BundleUrl);
    auto cachePath = BundleCache::PathOf(name, record->BundleVersion);
    co_await Pause(0, 0);
    // The copy on disk is tried first. If it is missing or damaged, `bundle` stays null and the
    // download below takes over.
    if (record->IsCacheEnabled) {
        const std::function openCopy = [cachePath] { return openCachedBundle(cachePath); };
        co_await Open(openCopy);
    }
    if (!bundle) {
        co_await Download();
        // Runs in the background, so it captures values instead of this object. An empty path
        // means that caching is off.
        const std::function unpack = [packed = response.body, path = record->IsCacheEnabled ? cachePath : QString()] {
            // Unpacking comes before writing: a download that cannot be unpacked throws here and
            // does not get into the cache.
            auto unpacked = Bundle::Unpack(packed);
            if (!path.isEmpty()) Storage::Write(path, packed);
            return unpacked;
        };
        co_await Open(unpack);
    }
    DropStaleCopy(); // not before there is a new one
    Report(1, response.body.size());
    // Goes after DropStaleCopy, which needs the previous entry to know which file to remove.
    if (cacheRecord)
        cacheRecord->RecordCacheInfo({record->CacheId, name, record->BundleUrl, record->BundleVersion, record->DownloadedBytes});
}

void BundleLoad::DropStaleCopy() {
    auto known = cacheRecord ? cacheRecord->GetBundleCacheInfo(record->CacheId) : std::nullopt;
    // With version 3 on record and version 4 just loaded from the same address, the copy of
    // version 3 is removed; if both address and version match, the copy is the current one and
    // stays.
    if (!known || (known->BundleUrl == record->BundleUrl && known->BundleVersion == record->BundleVersion)) return;
    BundleCache::Remove(known->BundleName, known->BundleVersion);
}

Routine BundleLoad::Open(std::function<std::shared_ptr<Bundle>()> inBackground) {
    // An exception cannot cross over from the background by itself, so it travels inside the
    // result and is thrown again below, where Run can catch it.
    const std::function open = [inBackground] {
        try {
            return OpenedBundle{inBackground()};
        } catch (...) { return OpenedBundle{{}, std::current_exception()}; }
    };
    // LoadRemote may open twice. The result of the first attempt would otherwise end the second
    // wait at once.
    opened.reset();
    Background::Run(open, {this, [this](const OpenedBundle& result) { opened = result; }});
    while (!opened) co_await Pause(response.IsSuccess(), response.body.size());
    if (opened->error) std::rethrow_exception(opened->error);
    bundle = opened->bundle;
}

// An abort frees this object, and the request with it.
Routine BundleLoad::Download() {
    using enum AssetsExceptionType;
    // Only stores the numbers; the loop below reports them once a frame through Pause.
    const auto onProgress = [this](double part, qint64 bytes) {
        downloadedPart = part;
        downloadedBytes = bytes;
    };
    Web::Send({.url = record->BundleUrl}, {this, [this](const WebResponse& answer) { response = answer; }}, {this, onProgress});
    while (response.result == WebResult::InProgress) co_await Pause(downloadedPart, downloadedBytes);
    if (response.result == WebResult::ConnectionError) throw AssetsException(BundleLoadingNetworkError, response.error);
    if (response.result == WebResult::ProtocolError) throw AssetsException(BundleLoadingHttpError, response.error);
    // Catches whatever is left that is neither a success nor one of the two errors above.
    if (!response.IsSuccess()) throw AssetsException(BundleLoadingProcessingError, response.error);
}
