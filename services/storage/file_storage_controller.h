#pragma once
#include <QByteArray>
#include <QString>
#include <functional>
#include "framework/core/callback.h"

namespace services {

enum class FileStorageResult { Success = 1, FileNotFound = 21, FileIsEmpty = 22, WriteOperationError = 23 };

// The files of the cache, by their paths below its folder. A path that would lead out of it is neither found nor written.
class IFileStorageController {
public:
    virtual ~IFileStorageController() = default;
    virtual FileStorageResult Save(const QString& path, const QByteArray& bytes) = 0;
    // Makes the bytes and writes them on another thread, by the end of the context at the latest. A failure is only logged.
    virtual void SaveInBackground(const QString& path, std::function<QByteArray()> makeBytes) = 0;
    virtual FileStorageResult Load(const QString& path, QByteArray& bytes) = 0;
    // Hands the bytes to `take` on another thread; then answers, in a later frame.
    virtual void LoadInBackground(const QString& path, std::function<void(const QByteArray&)> take,
                                  const Callback<FileStorageResult>& onDone) = 0;
    virtual FileStorageResult Copy(const QString& path, const QString& fullSourcePath) = 0;
    virtual FileStorageResult Delete(const QString& path) = 0;
};
}
