/*
 * Sets up the files that a server test runs on, inside a temporary folder that goes when the
 * object does. The constructor writes a configuration, one media file and two modules, and the
 * options handed out point a server at that content, with the data folder beside it. A test can
 * then overwrite a file or replace text in it.
 */
#pragma once
#include <QDir>
#include <QTemporaryDir>
#include "backend/local_server.h"

namespace backend::test {

// A temporary data folder and a small content. Lesson 11 has the steps 1 (a message), 2 (a choice for 2 points; right is [1])
// and 3 (two items to order for 4 points).
class Folders {
public:
    static constexpr int LessonId = 11;

    Folders() {
        Write("configuration.json", R"({"e": {"s": ""}, "q": {"d": 5, "m": 5}, "i": {}})");
        Write("media/owl.png", "0123456789");
        Write("curriculum/a.json",
              R"({"id": 2, "priority": 7, "moduleStatus": "HIDDEN", "moduleType": "TEST", "blockedBy": [{"id": 1}], "lessons": []})");
        // The order here runs against the priorities: a.json has 7 and this file 3, and lesson 12
        // with priority 2 stands before lesson 11 with 1.
        Write("curriculum/b.json", R"({
          "id": 1, "priority": 3, "moduleStatus": "ACTIVE", "moduleType": "REGULAR", "imageUrl": "media/owl.png", "lessons": [
            {"id": 12, "priority": 2, "lessonType": "Regular", "lessonStatus": "COMING_SOON"},
            {"id": 11, "priority": 1, "lessonType": "Regular", "lessonStatus": "ACTIVE", "steps": [
              {"id": 1, "stepType": "MESSAGE", "maxScore": 9, "data": {"messageText": "Hello"}},
              {"id": 2, "stepType": "MULTIPLE_CHOICE_IMAGE", "maxScore": 2, "data": {"multipleChoiceImageOptions": [
                {"multipleChoiceImageOptionImageUrl": "media/owl.png"}, {"multipleChoiceImageOptionIsCorrect": true}]}},
              {"id": 3, "stepType": "REORDER_TEXT", "maxScore": 4, "data": {"reorderTextOptions": [
                {"reorderTextOptionText": "one"}, {"reorderTextOptionText": "two"}]}}]}]})");
    }

    ServerOptions Options() const {
        // An empty name makes Path return the content folder itself; the videos folder lies inside
        // it.
        return {.dataFolder = root.filePath("data"), .contentFolder = Path({}), .videosFolder = Path("built"), .cheapPasswordHash = true};
    }

    QString Path(const QString& name) const { return root.filePath("content/" + name); }

    void Write(const QString& name, const QByteArray& bytes) const {
        QDir().mkpath(QFileInfo(Path(name)).path());
        QFile file(Path(name));
        if (!file.open(QFile::WriteOnly) || file.write(bytes) != bytes.size()) throw std::runtime_error("Cannot write the content");
    }

    void Edit(const QString& name, const QByteArray& from, const QByteArray& to) const {
        QFile file(Path(name));
        file.open(QFile::ReadOnly);
        // Every occurrence of the text is replaced, and without one the file is written back as it
        // was.
        Write(name, file.readAll().replace(from, to));
    }

private:
    QTemporaryDir root;
};

}
