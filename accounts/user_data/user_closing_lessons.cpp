#include "accounts/user_data/user_closing_lessons.h"
#include <QJsonObject>
#include <algorithm>

namespace accounts {

void UserClosingLesson::Members(records::Fields& f) {
    f("lesson", LessonId);
    f("run", Run);
    f("bonus", Bonus);
    f("begun_at", BegunAt);
    f("left_at", LeftAt);
    f("left_at_on_server", LeftAtOnServer);
}

void UserClosingLessons::Put(const UserClosingLesson& closing) {
    Take(closing.LessonId);
    lessons.push_back(closing);
    SetDirty();
}

std::optional<UserClosingLesson> UserClosingLessons::Take(int lessonId) {
    const auto found = std::ranges::find(lessons, lessonId, &UserClosingLesson::LessonId);
    if (found == lessons.end()) return std::nullopt;
    const UserClosingLesson taken = *found;
    lessons.erase(found);
    SetDirty();
    return taken;
}

QJsonValue UserClosingLessons::ToJson() const { return lessons.empty() ? QJsonValue(QJsonObject()) : records::toJson(*this); }

void UserClosingLessons::Members(records::Fields& f) { f("lessons", lessons); }
}
