#pragma once
#include <QJsonDocument>
#include <QJsonObject>
#include <QTemporaryDir>
#include "engine/storage.h"

// The project's content with one module of the test's own as its whole curriculum. As a journey's first base, it is there
// before the server.
class OneModuleContent {
protected:
    explicit OneModuleContent(const QByteArray& moduleJson) {
        auto configuration = QJsonDocument::fromJson(Storage::Read(QUORVIA_CONTENT "/configuration.json").value()).object();
        configuration.remove("m"); // the palaces, which name a module
        Storage::Write(folder.filePath("configuration.json"), QJsonDocument(configuration).toJson());
        Storage::Write(folder.filePath("curriculum/module.json"), moduleJson);
        QFile::link(QUORVIA_CONTENT "/media", folder.filePath("media"));
    }

    QString Folder() const { return folder.path(); }

private:
    QTemporaryDir folder;
};
