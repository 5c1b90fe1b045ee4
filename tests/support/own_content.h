/*
 * Builds a content folder in a temporary place: it reads the modules and the configuration, lets
 * the test's function change them in memory, writes the result and links whatever else the
 * project's content holds. The folder goes away with this object, so whoever reads from Folder()
 * must be done before that.
 */
#pragma once
#include <QDir>
#include <QJsonDocument>
#include <QJsonObject>
#include <QTemporaryDir>
#include "engine/files/storage.h"

// The journeys' content (tests/content) as a test wants it. As a journey's first base, it is there before the server.
class OwnContent {
protected:
    using Modules = std::map<int, QJsonObject>; // by id

    explicit OwnContent(const std::function<void(Modules& modules, QJsonObject& configuration)>& change) {
        const QDir project(QUORVIA_SOURCES "/tests/content");
        Modules modules;
        for (const auto& file : QDir(project.filePath("curriculum")).entryInfoList({"*.json"})) {
            const auto module = Parse(Storage::Read(file.filePath()).value());
            // Two files with the same id leave one module, the later by file name.
            modules[module["id"].toInt()] = module;
        }
        auto configuration = Parse(Storage::Read(project.filePath("configuration.json")).value());
        change(modules, configuration);

        Storage::Write(folder.filePath("configuration.json"), QJsonDocument(configuration).toJson());
        for (const auto& [id, module] : modules)
            Storage::Write(folder.filePath(QString("curriculum/%1.json").arg(id)), QJsonDocument(module).toJson());
        // Comes after the writing: a name that is already there is the changed version and must
        // not be replaced by a link to the project's.
        for (const auto& name : project.entryList(QDir::AllEntries | QDir::NoDotAndDotDot))
            if (!QFile::exists(folder.filePath(name))) QFile::link(project.filePath(name), folder.filePath(name));
    }

    static QJsonObject Parse(const QByteArray& json) { return QJsonDocument::fromJson(json).object(); }
    QString Folder() const { return folder.path(); }

private:
    QTemporaryDir folder;
};

// With one module of the test's own as the whole curriculum.
class OneModuleContent : public OwnContent {
protected:
    explicit OneModuleContent(const QByteArray& moduleJson) :
        OwnContent([&](Modules& modules, QJsonObject& configuration) {
            // The key 0 only names the file, curriculum/0.json. The id inside the JSON stays as
            // the test wrote it.
            modules = {{0, Parse(moduleJson)}};
            auto palaces = configuration["m"].toObject();
            palaces.remove("i"); // the introduction's module
            // toObject() gave a copy, so the removal counts only once the copy is put back.
            configuration["m"] = palaces;
        }) {}
};
