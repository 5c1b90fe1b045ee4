/*
 * Opens folders as bundles, packs them into one file and unpacks such files again. Unpacking
 * checks mark and hash, inflates the content and writes its files one by one into a temporary
 * folder. That folder then goes through the same Open as one that comes with the app, so both meet
 * the same demands on the manifest. The cache functions at the end work on paths and sizes of
 * stored downloads and do not look into them.
 */
#include "engine/files/bundle.h"
#include <zlib.h>
#include <QCborStreamReader>
#include <QDirIterator>
#include <QJsonDocument>
#include <QJsonObject>
#include <QTemporaryDir>
#include <QtEndian>
#include <functional>
#include "engine/files/bundle_pack.h"
#include "engine/files/storage.h"

namespace {
const QString manifestName = "manifest.json";

// Lower case first, so "Main.QML" counts too; "qmldir" has no ending and is known by its whole
// name.
bool isCode(const QString& path) {
    static const QStringList endings{"qml", "qmlc", "js", "jsc", "mjs", "so"};
    QFileInfo file(path.toLower());
    return endings.contains(file.suffix()) || file.fileName() == "qmldir";
}

// Never more than it claims, whatever it holds.
QByteArray inflated(const QByteArray& content) {
    constexpr quint32 largest = 1 << 28;
    // The first four bytes give the inflated size, highest byte first: 00 00 01 00 claims 256. It
    // is checked against 256 MiB before any memory is taken.
    const auto claimed = qFromBigEndian<quint32>(content.constData());
    if (claimed > largest) throw BundleException("The bundle is too large");
    QByteArray bytes(claimed, Qt::Uninitialized);
    uLongf size = claimed;
    const auto* packed = reinterpret_cast<const Bytef*>(content.constData()) + sizeof claimed;
    // `size` goes in as the room there is and comes out as the bytes written, so content shorter
    // than claimed fails too.
    if (uncompress(reinterpret_cast<Bytef*>(bytes.data()), &size, packed, content.size() - sizeof claimed) != Z_OK || size != claimed)
        throw StorageException("bundle", "Failed to decompress data");
    return bytes;
}

QByteArray contentOf(const QByteArray& packed) {
    constexpr int hashSize = 32;
    if (!packed.startsWith(bundle_pack::mark)) throw BundleException("Not a bundle");
    auto content = packed.mid(bundle_pack::mark.size() + hashSize);
    // The length comes first: inflated reads four bytes without asking whether they are there.
    if (content.size() < 4 || bundle_pack::hashOf(content) != packed.mid(bundle_pack::mark.size(), hashSize))
        throw BundleException("The bundle is damaged");
    return inflated(content);
}

// Text or bytes, as wanted.
template <class T>
T readNext(QCborStreamReader& from, QCborStreamReader::Type wanted, QCborStreamReader::StringResult<T> (QCborStreamReader::*read)()) {
    if (from.type() != wanted) throw BundleException("The bundle is damaged");
    T whole;
    auto part = (from.*read)();
    // CBOR may cut a string into chunks: "Ha" and "ll" are joined to "Hall". Reading on to the end
    // of the string also moves the reader to the next item.
    for (; part.status == QCborStreamReader::Ok; part = (from.*read)()) whole += part.data;
    if (part.status == QCborStreamReader::Error) throw BundleException("The bundle is damaged");
    return whole;
}

// One after the other, and nothing but files: as values, what a small bundle may hold takes gigabytes.
void forEachFile(const QByteArray& content, const std::function<void(const QString&, const QByteArray&)>& visit) {
    QCborStreamReader files(content);
    if (!files.isMap() || !files.enterContainer()) throw BundleException("The bundle is damaged");
    while (files.hasNext()) {
        // A statement of its own, because two reads as arguments of one call could run in either
        // order.
        const auto name = readNext(files, QCborStreamReader::String, &QCborStreamReader::readString);
        visit(name, readNext(files, QCborStreamReader::ByteArray, &QCborStreamReader::readByteArray));
    }
    // The loop also stops at broken data, so only the error tells that from the map's proper end.
    if (files.lastError() != QCborError::NoError) throw BundleException("The bundle is damaged");
}

void writeUnpacked(const QString& path, const QByteArray& bytes) {
    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    if (!file.open(QFile::WriteOnly) || file.write(bytes) != bytes.size()) throw StorageException(path, file.errorString());
    file.close(); // a network drive says only now that it is full
    if (file.error() != QFile::NoError) throw StorageException(path, file.errorString());
}

// The first time, it still holds what was unpacked when the app was last killed.
QString folderToUnpackIn() {
    const auto path = Storage::DataPath("Unpacked");
    // Being static, this runs once a process, and other threads wait for it; a later call must not
    // delete the folders of bundles in use.
    [[maybe_unused]] static const bool isEmptied = QDir(path).removeRecursively();
    QDir().mkpath(path);
    return path;
}

QString bundleCacheFolder() { return Storage::DataPath("Bundles"); }
}

// Stands here because the header only declares QTemporaryDir, and its owner needs the whole type
// to delete it.
Bundle::~Bundle() = default;

std::shared_ptr<Bundle> Bundle::Open(const QString& folder) {
    std::shared_ptr<Bundle> bundle(new Bundle);
    bundle->folder = folder;
    // A manifest that is absent or not JSON becomes an empty object and fails at the next line.
    auto manifest = QJsonDocument::fromJson(Storage::Read(bundle->PathOf(manifestName)).value_or("")).object();
    if (!manifest.value("assets").isArray()) throw BundleException("The bundle has no manifest");
    bundle->assets = manifest.value("assets").toVariant().toStringList();
    bundle->scenes = manifest.value("scenes").toVariant().toStringList();
    for (auto& name : bundle->assets + bundle->scenes) {
        if (!Storage::IsInside(name) || !QFileInfo(bundle->PathOf(name)).isFile())
            throw BundleException("The bundle lacks " + name.toStdString());
    }
    return bundle;
}

std::shared_ptr<Bundle> Bundle::Unpack(const QByteArray& packed) {
    const auto content = contentOf(packed);
    // Owned from here on, so an exception further down removes what was written so far. The bundle
    // takes it over once Open has accepted the folder.
    auto temporary = std::make_unique<QTemporaryDir>(folderToUnpackIn() + "/XXXXXX");
    if (!temporary->isValid()) throw StorageException(folderToUnpackIn(), temporary->errorString());
    forEachFile(content, [&](const QString& name, const QByteArray& bytes) {
        if (!Storage::IsInside(name) || isCode(name)) throw BundleException("A download may not hold " + name.toStdString());
        writeUnpacked(temporary->filePath(name), bytes);
    });
    auto bundle = Open(temporary->path());
    bundle->temporary = std::move(temporary);
    return bundle;
}

QByteArray Bundle::Pack(const QString& folder) {
    auto bundle = Open(folder);
    QCborMap files;
    // The manifest does not have to list itself, so it is added. A scene that is also an asset
    // comes up twice but has one key in the map.
    for (auto& name : QStringList(manifestName) + bundle->assets + bundle->scenes) {
        auto bytes = Storage::Read(bundle->PathOf(name));
        if (!bytes) throw StorageException(bundle->PathOf(name), "cannot be read");
        files.insert(name, *bytes);
    }
    return bundle_pack::pack(files);
}

QStringList Bundle::TemplatePaths() const {
    QStringList paths;
    for (auto& name : assets)
        if (name.endsWith(".qml")) paths += PathOf(name);
    return paths;
}

void Bundle::Unload(bool objects) {
    unloaded = true;
    // Deletes the unpacked files with their folder. A bundle from Open has no temporary folder,
    // and its files stay.
    if (objects) temporary = nullptr;
}

// 32 hex digits are the first 16 bytes of the hash.
QString BundleCache::NameOf(const QString& url) { return QString::fromLatin1(bundle_pack::hashOf(url.toUtf8()).toHex().left(32)); }

QString BundleCache::PathOf(const QString& name, quint32 version) {
    return bundleCacheFolder() + u'/' + name + u'/' + QString::number(version);
}

void BundleCache::Remove(const QString& name, quint32 version) {
    // The name becomes part of a path, so one that is not plain is ignored. The folder of the name
    // stays, even if empty.
    if (Storage::IsPlainName(name)) QFile::remove(PathOf(name, version));
}

void BundleCache::ClearAll() { QDir(bundleCacheFolder()).removeRecursively(); }

quint64 BundleCache::SizeBytes() {
    quint64 size = 0;
    for (QDirIterator files(bundleCacheFolder(), QDir::Files, QDirIterator::Subdirectories); files.hasNext();)
        size += files.nextFileInfo().size();
    return size;
}
