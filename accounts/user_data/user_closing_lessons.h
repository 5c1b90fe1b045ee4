#pragma once
#include <optional>
#include "accounts/user_data/user_data_node.h"

namespace accounts {

// A run whose last step the user has left, and which is not paid yet.
struct UserClosingLesson {
    int LessonId = 0;
    int Run = 0; // from 1
    int Bonus = 0;
    qint64 BegunAt = 0;
    qint64 LeftAt = 0;
    qint64 LeftAtOnServer = 0; // the same moment by the server's clock

    void Members(records::Fields& f);
};

// It never leaves the device. It is a node so that a note goes in the very line of the journal that holds its payment.
class UserClosingLessons final : public UserDataNode {
public:
    const std::vector<UserClosingLesson>& All() const { return lessons; }
    void Put(const UserClosingLesson& closing); // in place of that lesson's earlier one
    std::optional<UserClosingLesson> Take(int lessonId);

    const char* DtoKey() const override { return "device:closing_lessons"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);

private:
    std::vector<UserClosingLesson> lessons;
};
}
