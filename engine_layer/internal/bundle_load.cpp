#include "engine_layer/internal/bundle_load.h"
#include <QDeadlineTimer>
#include "engine/canvas/templates.h"
#include "engine/files/bundle.h"
#include "engine/files/storage.h"
#include "engine/scene/stage.h"
#include "engine_layer/internal/asset_bundles_cache_controller.h"

// Nobody waits for this: a template that is needed sooner is loaded then. A faulty one is reported, and fails whoever needs it.
static void prepareOverFrames(std::weak_ptr<const Bundle> of, QStringList templates) {
    if (templates.isEmpty()) return;
    Stage::Post([=]() mutable {
        if (const auto bundle = of.lock(); !bundle || bundle->IsUnloaded()) return;
        const QDeadlineTimer shareOfAFrame(std::chrono::milliseconds(4), Qt::PreciseTimer);
        do Stage::Guard("template", [&] { Templates::Now().Prepare(templates.takeFirst()); });
        while (!templates.isEmpty() && !shareOfAFrame.hasExpired());
        prepareOverFrames(of, templates);
    });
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
    std::optional<AssetsException> failure;
    try {
        if (record->IsEmbedBundle)
            co_await LoadEmbedded();
        else
            co_await LoadRemote();
    } catch (const AssetsException& error) { failure = error; } catch (const StorageException& error) {
        failure.emplace(BundleLoadingStorageError, error.what());
    } catch (const std::exception& error) {
        failure = record->IsEmbedBundle ? AssetsException(BundleNotFound, EmbeddedPath())
                                        : AssetsException(BundleLoadingProcessingError, error.what());
    }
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
    if (record->IsAborted) throw AbortError();
}

Routine BundleLoad::LoadEmbedded() {
    co_await Pause(0, 0);
    if (!Storage::IsPlainName(record->BundleId)) throw BundleException("Not a bundle's name");
    bundle = Bundle::Open(EmbeddedPath());
    prepareOverFrames(bundle, bundle->TemplatePaths());
    Report(1, 0);
}

Routine BundleLoad::LoadRemote() {
    DropStaleCopy();
    auto name = BundleCache::NameOf(record->BundleUrl);
    auto cachePath = BundleCache::PathOf(name, record->BundleVersion);
    co_await Pause(0, 0);
    if (record->IsCacheEnabled) OpenCachedCopy(cachePath);
    if (!bundle) {
        co_await Download();
        bundle = Bundle::Unpack(response.body);
        if (record->IsCacheEnabled) Storage::Write(cachePath, response.body);
    }
    Report(1, response.body.size());
    if (cacheRecord)
        cacheRecord->RecordCacheInfo({record->CacheId, name, record->BundleUrl, record->BundleVersion, record->DownloadedBytes});
}

void BundleLoad::DropStaleCopy() {
    auto known = cacheRecord ? cacheRecord->GetBundleCacheInfo(record->CacheId) : std::nullopt;
    if (!known || (known->BundleUrl == record->BundleUrl && known->BundleVersion == record->BundleVersion)) return;
    BundleCache::Clear(known->BundleName);
    cacheRecord->CleanBundleCacheInfo(record->CacheId);
}

void BundleLoad::OpenCachedCopy(const QString& path) {
    try {
        if (auto packed = Storage::Read(path)) bundle = Bundle::Unpack(*packed);
    } catch (const BundleException&) {} // a damaged copy is fetched again
}

// An abort frees this object, and the request with it.
Routine BundleLoad::Download() {
    using enum AssetsExceptionType;
    auto call = Web::Send({.url = record->BundleUrl}, {this, [this](const WebResponse& answer) { response = answer; }});
    while (call.IsRunning()) co_await Pause(call.Progress(), call.DownloadedBytes());
    if (response.result == WebResult::ConnectionError) throw AssetsException(BundleLoadingNetworkError, response.error);
    if (response.result == WebResult::ProtocolError) throw AssetsException(BundleLoadingHttpError, response.error);
    if (!response.IsSuccess()) throw AssetsException(BundleLoadingProcessingError, response.error);
}
