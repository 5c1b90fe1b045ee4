/*
 * Declares the file store of the cache, whose overrides are private and so are reached through the
 * interface. The helpers below them check paths, complete them and write.
 */
#pragma once
#include "engine/scene/background.h"
#include "engine_layer/app_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "services/storage/file_storage_controller.h"

namespace services {

class FileStorageController final : public Object, public IFileStorageController {
    /* Compared with the mark in the folder on start; a new value here empties existing caches
       once. */
    static constexpr auto CacheStructureVersion = "1";

    void PostConstruct() override;
    /* Background writes have to be done before the context ends. */
    void PreDestroy() override { Background::Finish(); }
    FileStorageResult Save(const QString& path, const QByteArray& bytes) override;
    void SaveInBackground(const QString& path, std::function<QByteArray()> makeBytes) override;
    FileStorageResult Load(const QString& path, QByteArray& bytes) override;
    void LoadInBackground(const QString& path, std::function<void(const QByteArray&)> take,
                          const Callback<FileStorageResult>& onDone) override;
    FileStorageResult Copy(const QString& path, const QString& fullSourcePath) override;
    FileStorageResult Delete(const QString& path) override;

    void EmptyCache();
    /* Logs a failure and returns it as a code; a StorageException does not get out. */
    FileStorageResult Write(const QString& path, const QByteArray& bytes);
    bool Exists(const QString& path) const;
    QString FullPath(const QString& path) const;

    Logger Log{this, LogLevel::Warning};
    Inject<IAppController> AppController{this};
};
}
