/*
 * Keeps files in the Cache folder below the app's data path and tells what became of them by
 * result codes and log lines. A cache path given by a caller has to pass Storage::IsInside before
 * it is used. Save and Copy both end in Write, while the background calls hand their file work to
 * Background::Run and hear of its result in a callback. A cache folder whose version mark is not
 * the current one is emptied on start.
 */
#include "services/storage/internal/file_storage_controller.h"
#include <QDir>
#include "engine/files/storage.h"

namespace services {

constexpr auto cacheVersionFile = "v";

void FileStorageController::PostConstruct() {
    if (!QDir(FullPath({})).exists() || Storage::Read(FullPath(cacheVersionFile)) == CacheStructureVersion) return;
    // The mark is deleted with all the rest, so it can only be written after the emptying.
    EmptyCache();
    Write(cacheVersionFile, CacheStructureVersion);
}

void FileStorageController::EmptyCache() {
    // Without Hidden and System the list would leave out dot files and links whose target is gone.
    const auto everything = QDir::AllEntries | QDir::NoDotAndDotDot | QDir::Hidden | QDir::System;
    for (const auto& entry : QDir(FullPath({})).entryInfoList(everything, QDir::DirsLast)) {
        // A link to a folder also counts as a folder. Only the link may go: removing it
        // recursively would delete files outside the cache.
        const bool isFolder = entry.isDir() && !entry.isSymLink();
        const bool removed = isFolder ? QDir(entry.filePath()).removeRecursively() : QFile::remove(entry.filePath());
        if (!removed) return Log.Error("Cannot delete {0}", entry.filePath());
    }
}

FileStorageResult FileStorageController::Save(const QString& path, const QByteArray& bytes) {
    Log.Debug("Saving bytes... {0}", path);
    return Write(path, bytes);
}

void FileStorageController::SaveInBackground(const QString& path, std::function<QByteArray()> makeBytes) {
    if (!Storage::IsInside(path)) return Log.Error("{0} is no place in the cache", path);
    // The full path is worked out here, so the work on the other thread needs nothing of the
    // controller. What makeBytes holds must be usable on that thread.
    const auto write = [makeBytes = std::move(makeBytes), fullPath = FullPath(path)] {
        try {
            Storage::Write(fullPath, makeBytes());
        } catch (const StorageException& error) { return QString(error.what()); }
        return QString();
    };
    // The error travels back as text, empty for success, and is logged in the callback.
    Background::Run(write, {this, [this](const QString& error) {
                                if (!error.isEmpty()) Log.Error(error);
                            }});
}

FileStorageResult FileStorageController::Load(const QString& path, QByteArray& bytes) {
    Log.Debug("Loading... {0}", path);
    if (!Exists(path)) {
        Log.Debug("File not found");
        return FileStorageResult::FileNotFound;
    }
    const auto read = Storage::Read(FullPath(path));
    // The file is there but gave no content; `bytes` keeps what the caller had in it.
    if (!read) {
        Log.Error("File is empty");
        return FileStorageResult::FileIsEmpty;
    }
    bytes = *read;
    Log.Debug("Success");
    return FileStorageResult::Success;
}

void FileStorageController::LoadInBackground(const QString& path, std::function<void(const QByteArray&)> take,
                                             const Callback<FileStorageResult>& onDone) {
    Log.Debug("Loading... {0}", path);
    // A path outside the cache becomes an empty one, which is no file. It is thus answered with
    // FileNotFound by the same later callback as others.
    const auto read = [take = std::move(take), fullPath = Storage::IsInside(path) ? FullPath(path) : QString()] {
        if (!QFileInfo(fullPath).isFile()) return FileStorageResult::FileNotFound;
        const auto bytes = Storage::Read(fullPath);
        if (!bytes) return FileStorageResult::FileIsEmpty;
        // This runs before onDone is called, so what `take` stores is ready for the callback.
        take(*bytes);
        return FileStorageResult::Success;
    };
    Background::Run(read, onDone);
}

FileStorageResult FileStorageController::Copy(const QString& path, const QString& fullSourcePath) {
    Log.Debug("Copying file... {0}", path);
    // Only the target has to lie in the cache; the source is a full path from anywhere.
    if (const auto bytes = Storage::Read(fullSourcePath)) return Write(path, *bytes);
    Log.Error("Cannot read {0}", fullSourcePath);
    return FileStorageResult::WriteOperationError;
}

FileStorageResult FileStorageController::Delete(const QString& path) {
    Log.Debug("Deleting... {0}", path);
    if (!Exists(path)) {
        Log.Debug("File not found");
        return FileStorageResult::FileNotFound;
    }
    if (!QFile::remove(FullPath(path))) {
        Log.Error("Cannot delete {0}", FullPath(path));
        return FileStorageResult::WriteOperationError;
    }
    Log.Debug("Success");
    return FileStorageResult::Success;
}

FileStorageResult FileStorageController::Write(const QString& path, const QByteArray& bytes) {
    try {
        // Thrown inside the try, so a refused path and a failed write share one log line and one
        // result.
        if (!Storage::IsInside(path)) throw StorageException(path, "it is no place in the cache");
        if (Exists(path)) Log.Warn("File already exists and will be overwritten. Path: {0}", FullPath(path));
        Storage::Write(FullPath(path), bytes);
    } catch (const StorageException& error) {
        Log.Error(error.what());
        return FileStorageResult::WriteOperationError;
    }
    Log.Debug("Success");
    return FileStorageResult::Success;
}

bool FileStorageController::Exists(const QString& path) const { return Storage::IsInside(path) && QFileInfo(FullPath(path)).isFile(); }

// An empty path gives the folder itself. Nothing is checked here: callers do that first.
QString FileStorageController::FullPath(const QString& path) const { return AppController->PersistentDataPath() + "/Cache/" + path; }
}
