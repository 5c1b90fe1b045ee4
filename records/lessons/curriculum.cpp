/*
 * Binds lessons, modules and the curriculum reply to their JSON keys, and fills in what no key
 * carries. After reading, a module numbers its lessons by their place in the received list, not by
 * priority. Types and statuses travel as names.
 */
#include "records/lessons/curriculum.h"
#include <algorithm>
#include "records/lessons/amounts.h"

namespace records {
void Lesson::Members(Fields& f) {
    f("id", Id);
    f("createdAt", TimeCreatedAt);
    f("updatedAt", TimeUpdatedAt);
    f("title", Title);
    f("userTitle", UserTitle);
    f("priority", Priority);
    f("moduleId", ModuleId);
    f("lociBonus", LociBonus);
    f.ByName("lessonType", LessonType);
    f.ByName("lessonStatus", LessonStatus);
}

// A bonus of -1 or 100001 makes the reading fail.
void Lesson::Complete() { demandAmount(LociBonus, "lociBonus"); }

void Lesson::SetIndex(int index) {
    Index = index;
    Number = index + 1;
}

int Lesson::CompareTo(const Lesson* other) const {
    // Compares instead of subtracting, since the difference of two distant priorities could
    // overflow. Priorities 2 and 1 give 1, equal ones 0.
    if (!other || Priority > other->Priority) return 1;
    return Priority < other->Priority ? -1 : 0;
}

void ModuleBlockedByInfo::Members(Fields& f) { f("id", id); }

void ModuleInfo::Members(Fields& f) {
    f("id", id);
    f("createdAt", timeCreatedAt);
    f("updatedAt", timeUpdatedAt);
    f("title", title);
    f("alias", alias);
    f("userTitle", userTitle);
    f("description", description);
    f("priority", priority);
    f("language", language);
    f.ByName("moduleStatus", ModuleStatus);
    f.ByName("moduleType", ModuleType);
    f("lessons", lessons, Field::Required);
    f("blockedBy", blockedBy);
    f("imageUrl", imageUrl);
}

void ModuleInfo::Complete() {
    for (int index = 0; index < std::ssize(lessons); ++index) lessons[index].SetIndex(index);
}

const Lesson* ModuleInfo::GetLesson(int lessonId) const {
    // The first lesson with the id wins. The pointer leads into the vector, so it must not outlive
    // a change to the list.
    const auto lesson = std::ranges::find(lessons, lessonId, &Lesson::Id);
    return lesson == lessons.end() ? nullptr : &*lesson;
}

QString ModuleInfo::ToString() const {
    return QString("%1: id: %2 title: %3 userTitle: %4 moduleType: %5 moduleStatus: %6")
        .arg(QString::number(priority), QString::number(id), title, userTitle, nameOf(ModuleType), nameOf(ModuleStatus));
}

void CurriculumData::Members(Fields& f) {
    f("modules", Modules, Field::Required);
    f("attempts", Attempts);
}
}
