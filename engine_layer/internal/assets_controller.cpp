/*
 * Takes bundles from a request through loading to unloading. The load methods settle on a record;
 * LoadBundle registers it and either joins the running load of that id or starts a BundleLoad,
 * whose reports return to OnProgress, OnLoaded and OnFailed. The last two update the registered
 * record, take the load out of `loads`, call those who wait and then dispatch an event. `bundles`,
 * `loads` and `loaded` share the bundle id as their key and have to be kept in step.
 */
#include "engine_layer/internal/assets_controller.h"
#include "engine/canvas/templates.h"
#include "engine/scene/stage.h"
#include "engine_layer/internal/asset_bundles_cache_controller.h"
#include "engine_layer/internal/bundle_load.h"

void IAssetsController::ThrowAssetNotFound(const AssetBundleInfo& record, const QString& name) {
    throw AssetsException(AssetsExceptionType::AssetNotFound, Format(R"(Asset:"{0}" Bundle:"{1}")", name, record));
}

void AssetsController::PreDestroy() {
    // The field is emptied before the loads are freed, so whatever their destruction runs finds no
    // entry here.
    std::exchange(loads, {});
    if (cacheRecord) IInjectionBinder::Destroy(*cacheRecord);
}

// A plain key is its own id. For a member of an enumeration OnBundleStringIdentifier is asked
// first, and without an answer the lower-cased name is taken, so `MainMenu` gives `mainmenu`. The
// result stays in `ids`, so later calls for that member do not ask again.
QString AssetsController::IdOf(const BundleKey& key) {
    if (!key.enumeration) return key.id;
    auto& id = ids[{key.enumeration, key.id}];
    if (id.isEmpty()) OnBundleStringIdentifier(key.id, &id);
    if (id.isEmpty()) id = key.id.toLower();
    return id;
}

AssetsController::Info AssetsController::Registered(const QString& id) const {
    auto found = bundles.find(id);
    return found == bundles.end() ? nullptr : found->second;
}

// A registered record goes before a cached answer, since it is the one that carries the state of a
// load.
AssetsController::Info AssetsController::FindKnown(const QString& id) const {
    if (auto record = Registered(id)) {
        Log.Debug("Bundle info found. {0}", record);
        return record;
    }
    auto cached = infoCache.find(id);
    if (cached == infoCache.end()) return nullptr;
    Log.Debug("Bundle info found in info cache. {0}", cached->second);
    return cached->second;
}

// A key that carries a record is answered with that record, registered or not. Otherwise listeners
// are asked for an unknown id, provided the settings allow it and there are some; null means that
// nobody knew it.
AssetsController::Info AssetsController::Find(const BundleKey& key) {
    if (key.record) return key.record;
    auto id = IdOf(key);
    auto record = FindKnown(id);
    if (record || !(BundleInfoSettings & AssetBundleInfoSetting::RequestMissingInfo) || !OnBundleInfoRequest.Count()) return record;
    Log.Debug("Requesting bundle info: {0}", id);
    // A listener answers by filling `record` through the pointer.
    OnBundleInfoRequest(id, &record);
    if (record && (BundleInfoSettings & AssetBundleInfoSetting::CacheInfo)) {
        Log.Debug("Bundle info saved to cache. {0}", record);
        infoCache[id] = record;
    }
    return record;
}

// `otherwise` is a record made from the request alone. It gives the id to look up, and is itself
// used only if nothing is found and the settings allow creating records.
AssetsController::Info AssetsController::FindOr(const Info& otherwise) {
    if (auto record = Find(otherwise->BundleId)) return record;
    if (BundleInfoSettings & AssetBundleInfoSetting::CreateMissingInfo) return otherwise;
    throw AssetsException(AssetsExceptionType::UnknownBundle, otherwise->BundleId);
}

AssetsController::Info AssetsController::LoadedRecord(const BundleKey& bundle, const QString& forAsset) {
    auto record = Find(bundle);
    if (!record) throw AssetsException(AssetsExceptionType::UnknownBundle, IdOf(bundle));
    if (record->IsLoaded()) return record;
    // The asset's name goes into the message when the bundle was wanted for the sake of an asset.
    auto detail = forAsset.isEmpty() ? record->BundleId : Format(R"(Bundle:"{0}" Asset:"{1}")", record, forAsset);
    throw AssetsException(AssetsExceptionType::BundleNotLoaded, detail);
}

// Looks among registered records only, so a mere check does not set off an info request as Find
// might.
bool AssetsController::CheckBundleLoaded(const BundleKey& bundle) {
    auto record = Registered(IdOf(bundle));
    return record && record->IsLoaded();
}

bool AssetsController::CheckBundleLoadedOrLoading(const BundleKey& bundle) {
    return CheckBundleLoaded(bundle) || loads.contains(IdOf(bundle));
}

void AssetsController::LoadEmbedBundle(const BundleKey& id, const OnComplete& onComplete, const OnError& onError) {
    LoadBundle(FindOr(AssetBundleInfo::FromId(IdOf(id))), onComplete, onError);
}

void AssetsController::LoadRemoteBundle(const QString& url, const OnComplete& onComplete, const OnError& onError) {
    LoadBundle(FindOr(AssetBundleInfo::FromUrl(url)), onComplete, onError);
}

void AssetsController::LoadRemoteOrCachedBundle(const QString& url, quint32 version, const QString& cacheId, const OnComplete& onComplete,
                                                const OnError& onError) {
    LoadBundle(FindOr(AssetBundleInfo::FromUrlCached(url, version, cacheId)), onComplete, onError);
}

void AssetsController::LoadBundle(const Info& record, const OnComplete& onComplete, const OnError& onError) {
    if (IsDestroyed()) return;
    Log.Debug("Load bundle: {0}", record);
    // The copy is used from here on: OnFailed below runs the callers' own code, which could let go
    // of what the reference parameters refer to.
    Caller caller{record, onComplete, onError};
    auto id = record->BundleId;
    // A load that was aborted is not joined: it ends now, as its callers were promised.
    if (auto running = loads.find(id); running != loads.end() && running->second.work->record->IsAborted)
        OnFailed(id, running->second.work->AbortError());
    // Goes before the loaded check, because a record that replaces another is updated from it
    // here, and the check has to look at the result.
    Register(caller.record);
    if (caller.record->IsLoaded()) throw AssetsException(AssetsExceptionType::BundleAlreadyLoaded, id);
    // A listener of this event may itself load the same bundle, which is why `loads` is asked
    // again afterwards. Without the second look StartLoad would overwrite that load and lose its
    // callers.
    if (!loads.contains(id)) Dispatcher->Dispatch(AssetsEvent::BundleLoadingStart, caller.record);
    if (loads.contains(id))
        loads[id].callers.push_back(caller);
    else
        StartLoad(caller);
}

void AssetsController::Register(const Info& record) {
    auto& id = record->BundleId;
    // For a new id operator[] first creates a null entry, so a null `old` means that the id was
    // not registered before.
    auto old = std::exchange(bundles[id], record);
    if (!old) return Log.Debug("Bundle info registered. BundleId: {0}", id);
    if (old == record) return;
    Log.Warn("Bundle with the same id already added. Replacing added info and updating it. BundleId: {0}", id);
    record->Update(*old);
    // The running load reads its settings and the abort mark from its record, so it has to follow
    // the replacement; otherwise aborting the new record would go unnoticed.
    if (auto running = loads.find(id); running != loads.end()) running->second.work->record = record;
}

void AssetsController::StartLoad(const Caller& caller) {
    auto& record = caller.record;
    auto id = record->BundleId;
    // A cache id of nothing but spaces counts as none: such a download may still be cached, but it
    // is not entered in the cache record.
    bool isRecorded = record->IsRemoteBundle() && record->IsCacheEnabled && !record->CacheId.trimmed().isEmpty();
    // The reports hold the id, not the record, since Register may put another record in its place
    // before they arrive.
    BundleLoad::Reports reports{{this, [this, id](double progress, quint64 bytes) { OnProgress(id, progress, bytes); }},
                                {this, [this, id](const std::shared_ptr<Bundle>& bundle) { OnLoaded(id, bundle); }},
                                {this, [this, id](const AssetsException& error) { OnFailed(id, error); }}};
    auto work = Make<BundleLoad>(record, isRecorded ? CacheRecord() : nullptr, std::move(reports));
    record->SetLoading();
    // The entry has to be there before the work starts, as EndLoad takes it for granted when a
    // report comes in.
    loads[id] = {work, {caller}};
    work->Start();
}

void AssetsController::OnProgress(const QString& id, double progress, quint64 bytes) {
    Log.Debug("Bundle progress: {0} {1}", float(progress), id);
    // Not null: LoadBundle registers the record before it starts a load, and entries are not
    // removed from `bundles`.
    auto record = Registered(id);
    record->SetLoadingProgress(progress, bytes);
    Dispatcher->Dispatch(AssetsEvent::BundleLoadingProgress, record);
}

void AssetsController::OnLoaded(const QString& id, const std::shared_ptr<Bundle>& bundle) {
    Log.Debug("Bundle loaded: {0}", id);
    auto record = Registered(id);
    record->SetLoaded(bundle);
    loaded += id;
    // The record is already marked as loaded and the load is out of `loads`, so a callback can use
    // the bundle or unload it right away.
    for (auto& caller : EndLoad(record)) Stage::Guard("bundle loaded", [&] { caller.onComplete(record); });
    Dispatcher->Dispatch(AssetsEvent::BundleLoadingSuccess, record);
}

void AssetsController::OnFailed(const QString& id, const AssetsException& error) {
    Log.Error(error);
    auto record = Registered(id);
    record->Clean();
    // As the entry in `loads` is gone before the callers hear of the failure, an onError that asks
    // for the same bundle again starts a new load instead of joining the failed one.
    for (auto& caller : EndLoad(record)) Stage::Guard("bundle failed", [&] { caller.onError(error); });
    Dispatcher->Dispatch(AssetsEvent::BundleLoadingFail, record, std::make_exception_ptr(error));
}

// A caller whose record was replaced meanwhile sees the end in its own one, too.
std::vector<AssetsController::Caller> AssetsController::EndLoad(const Info& record) {
    auto load = std::move(loads.extract(record->BundleId).mapped());
    // The end may come from outside, as when LoadBundle finishes an aborted load; the mark then
    // keeps the routine from reporting a second end.
    load.work->Drop();
    for (auto& caller : load.callers) caller.record->Update(*record);
    return load.callers;
}

// Only sets a mark. The running load sees it after its next pause and fails with AbortError, which
// reaches the callers through OnFailed; a new request for the bundle before that ends the load at
// once.
void AssetsController::AbortBundleLoading(const BundleKey& bundle) {
    auto record = Find(bundle);
    if (!record || record != Registered(record->BundleId)) throw AssetsException(AssetsExceptionType::UnknownBundle);
    if (record->IsLoaded())
        Log.Warn("Bundle loaded: {0}", record);
    else
        record->SetAborted();
}

void AssetsController::UnloadBundle(const BundleKey& bundle, bool unloadObjects) {
    auto record = LoadedRecord(bundle, {});
    // The paths come from the bundle itself, so they are read before it is unloaded.
    if (unloadObjects) Templates::Now().Release(record->Bundle->TemplatePaths());
    record->Bundle->Unload(unloadObjects);
    record->Clean();
    // A key may carry a record that has since been replaced, so the registered one is cleaned as
    // well.
    if (auto registered = Registered(record->BundleId)) registered->Clean();
    loaded.removeAll(record->BundleId);
    Log.Debug("Bundle unloaded: {0}", record);
}

void AssetsController::UnloadAllBundles(bool unloadObjects, const std::vector<BundleKey>& except) {
    // Works on a copy, since UnloadBundle takes ids out of `loaded`. The last loaded goes first:
    // with a, b and c loaded and b kept, c is unloaded and then a.
    auto going = loaded;
    for (auto& kept : except) going.removeAll(IdOf(kept));
    while (!going.isEmpty()) UnloadBundle(going.takeLast(), unloadObjects);
}

// Of several loaded bundles that declare a name, the first has it.
std::optional<SpriteAtlas> AssetsController::GetAtlas(const QString& name) {
    bool isStrict = AtlasProcessingMode == AssetsAtlasProcessingMode::Strict;
    for (auto& id : loaded) {
        auto record = Registered(id);
        if (!record->AtlasesNames.contains(name)) continue;
        auto atlas = SpriteAtlas::Find(record->Bundle, name);
        // Outside strict mode the first bundle that declares the name ends the search even if the
        // atlas is not in it; later bundles are not tried.
        if (atlas || !isStrict) return atlas;
        throw AssetsException(AssetsExceptionType::AtlasNotFound, Format(R"(Atlas:"{0}" Bundle:"{1}")", name, id));
    }
    if (isStrict) throw AssetsException(AssetsExceptionType::AtlasBundleNotLoaded, name);
    return std::nullopt;
}

quint64 AssetsController::GetBundleCacheSizeByCacheId(const QString& cacheId) {
    auto info = CacheRecord()->GetBundleCacheInfo(cacheId);
    return info ? info->BundleSizeBytes : 0;
}

// Made on first use, so the cache file is not read until a recorded download or a size query needs
// it. It is constructed by hand here, and therefore destroyed by hand in PreDestroy.
const std::shared_ptr<AssetBundlesCacheController>& AssetsController::CacheRecord() {
    if (!cacheRecord) {
        cacheRecord = Make<AssetBundlesCacheController>();
        InjectionBinder->Construct(*cacheRecord);
    }
    return cacheRecord;
}
