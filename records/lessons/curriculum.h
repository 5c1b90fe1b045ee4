/*
 * Holds the curriculum: modules own their lessons, while the user's attempts lie beside them and
 * refer to a lesson by lessonId. Members ties the fields to JSON keys, and Complete follows it to
 * check the bonus or to number the lessons. Until a module has done so, the Index and Number of
 * its lessons are both 0.
 */
#pragma once
#include "records/lessons/lesson_attempt.h"

namespace records {
// Modules carry this by name, so renaming a value changes the format, while its number does not
// travel with them.
enum class ModuleType { REGULAR, SINGLE_LESSON, TEST };
enum class ModuleStatus { ACTIVE, INACTIVE, COMING_SOON, HIDDEN, DELETED };
// Starts at 1, so a zeroed value is none of these.
enum class LessonType { Regular = 1, Hidden, Test, Palace };
enum class LessonStatus { ACTIVE, INACTIVE, COMING_SOON, HIDDEN, DELETED };

struct Lesson {
    int Id = 0;
    QDateTime TimeCreatedAt;
    QDateTime TimeUpdatedAt;
    QString Title; // internal; the user sees UserTitle
    QString UserTitle;
    int Priority = 0;
    int ModuleId = 0;
    int LociBonus = 0; // paid for the first completion
    // Needs its explicit default, as {} would give 0, which has no name. The prefix is there
    // because the member hides the type of the same name.
    records::LessonType LessonType = records::LessonType::Regular;
    records::LessonStatus LessonStatus{};
    int Index = 0;  // in the module's list, from 0
    int Number = 0; // the same from 1

    void SetIndex(int index);
    // By priority; any lesson comes after none.
    int CompareTo(const Lesson* other) const;

    void Members(Fields& f);
    void Complete();
};

struct ModuleBlockedByInfo {
    int id = 0;

    void Members(Fields& f);
};

struct ModuleInfo {
    int id = 0;
    QDateTime timeCreatedAt;
    QDateTime timeUpdatedAt;
    QString title; // internal; the user sees userTitle
    QString alias;
    QString userTitle;
    QString description;
    int priority = 0;
    QString language;
    records::ModuleStatus ModuleStatus{};
    records::ModuleType ModuleType{};
    std::vector<Lesson> lessons;
    std::vector<ModuleBlockedByInfo> blockedBy;
    QString imageUrl;

    const Lesson* GetLesson(int lessonId) const;
    QString ToString() const;

    void Members(Fields& f);
    void Complete();
};

// The reply of "curriculum/data".
struct CurriculumData {
    std::vector<ModuleInfo> Modules;
    std::vector<LessonAttempt> Attempts;

    void Members(Fields& f);
};

struct ModuleStatistics {
    int lessonsCompletedCount = 0;
    int lessonsMaxCount = 0;
    int lociGainedCount = 0;
    int lociMaxCount = 0;
};

struct LessonsStatistics {
    int maxScore = 0;
    int gainedScore = 0;
};
}
