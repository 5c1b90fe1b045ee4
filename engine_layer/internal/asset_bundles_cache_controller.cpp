/*
 * Keeps a map of downloaded bundles, keyed by cache id, and mirrors it to a JSON file.
 * PostConstruct builds the path and fills the map once; from then on lookups are answered from
 * memory. RecordCacheInfo rewrites the whole file, but only when a record is new or differs.
 */
#include "engine_layer/internal/asset_bundles_cache_controller.h"
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include "engine/files/storage.h"

// QJsonDocument takes an array or an object at the top, not a bare string, so the text goes
// through an array of one and then loses the brackets: `a"b` becomes `["a\"b"]`, then `"a\"b"`.
static QString quotedForJson(const QString& text) {
    return QString::fromUtf8(QJsonDocument(QJsonArray{text}).toJson(QJsonDocument::Compact)).mid(1).chopped(1);
}

void AssetBundlesCacheController::PostConstruct() {
    Log.Debug("PostConstruct");
    path = AppController->PersistentDataPath() + u'/' + AssetBundlesCacheInfoFileName;
    Load();
}

// What cannot be read counts as not there: the worst that follows is a download.
void AssetBundlesCacheController::Load() {
    Log.Debug("Loading cache info...");
    auto json = Storage::Read(path);
    if (!json) return Log.Debug("Cache file doesn't exist.");
    Log.Debug("Json: {0}", *json);
    Log.Debug("Parsing...");
    // Text that does not parse gives a null document, whose array is empty, so the loop adds
    // nothing.
    const auto entries = QJsonDocument::fromJson(*json).array();
    for (const QJsonValue entry : entries) {
        AssetBundleCacheInfo info{entry["i"].toString(), entry["n"].toString(), entry["u"].toString(), quint32(entry["v"].toInteger()),
                                  quint64(entry["s"].toInteger())};
        // Entries that are no objects or lack an id arrive here with an empty one and are skipped;
        // of two with the same id the later one wins.
        if (!info.CacheId.isEmpty()) infos[info.CacheId] = info;
    }
    Log.Debug("Done");
}

void AssetBundlesCacheController::Save() const {
    Log.Debug("Saving...");
    QStringList entries; // by hand, since QJsonObject would sort the members
    for (auto& [id, info] : infos)
        entries += Format(R"({{"i":{0},"n":{1},"u":{2},"v":{3},"s":{4}}})", quotedForJson(id), quotedForJson(info.BundleName),
                          quotedForJson(info.BundleUrl), info.BundleVersion, info.BundleSizeBytes);
    QString json = u'[' + entries.join(u',') + u']';
    Log.Debug("Json: {0}", json);
    // A failed write is logged and goes no further: the map keeps the entry for this run.
    try {
        Storage::Write(path, json.toUtf8());
        Log.Debug("Done");
    } catch (const StorageException& error) { Log.Error(error); }
}

std::optional<AssetBundleCacheInfo> AssetBundlesCacheController::GetBundleCacheInfo(const QString& cacheId) const {
    auto found = infos.find(cacheId);
    Log.Debug("GetBundleCacheInfo: {0} {1}", cacheId, found == infos.end() ? "NOT FOUND!" : "FOUND!");
    if (found == infos.end()) return std::nullopt;
    return found->second;
}

void AssetBundlesCacheController::RecordCacheInfo(const AssetBundleCacheInfo& info) {
    auto old = GetBundleCacheInfo(info.CacheId);
    if (old && old->BundleName == info.BundleName && old->BundleUrl == info.BundleUrl && old->BundleVersion == info.BundleVersion)
        return Log.Debug("RecordCacheInfo: No info changed.");
    Log.Debug(old ? "RecordCacheInfo: Updating cache info." : "RecordCacheInfo: Adding cache info.");
    infos[info.CacheId] = info;
    Save();
}
