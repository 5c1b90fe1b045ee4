#pragma once
#include <QJsonArray>
#include "tests/support/journey_lessons.h"
#include "tests/support/own_content.h"

// A journey in one lesson, which is the whole curriculum. The test gives its steps, as JSON, and they get the ids 1, 2, …
struct OneLesson : OneModuleContent, LessonJourney {
    OneLesson(const QString& steps, int framesPerSecond) : OneLesson(records::parseJson(steps).toArray(), framesPerSecond) {}
    OneLesson(const QJsonArray& steps, int framesPerSecond) :
        OneModuleContent(ModuleOf(steps)), LessonJourney(Folder()), framesPerSecond(framesPerSecond) {
        lesson = &own;
    }

    // As a guest, up to the first step.
    void Open() {
        StartAsGuest();
        SetFrameRate(framesPerSecond);
        OpenLesson(own);
    }

    const ContentLesson own = lessonsIn(Folder()).front();

private:
    static QByteArray ModuleOf(const QJsonArray& steps) {
        auto module = Parse(R"({"id": 1, "userTitle": "Own", "moduleType": "SINGLE_LESSON", "moduleStatus": "ACTIVE"})");
        auto lesson = Parse(R"({"id": 1, "moduleId": 1, "userTitle": "Own", "lessonType": "Regular", "lessonStatus": "ACTIVE"})");
        QJsonArray numbered;
        for (const QJsonValue one : steps) {
            auto step = one.toObject();
            step["id"] = numbered.size() + 1;
            numbered << step;
        }
        lesson["steps"] = numbered;
        module["lessons"] = QJsonArray{lesson};
        return QJsonDocument(module).toJson();
    }

    const int framesPerSecond;
};
