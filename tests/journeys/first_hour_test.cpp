#include <QJsonObject>
#include "tests/support/journey_lessons.h"

using namespace std::chrono_literals;

namespace {

// What a new user meets, with the app's own content.
struct FirstHour : LessonJourney {
    FirstHour() : LessonJourney(QUORVIA_CONTENT) {}

    static const ContentLesson& Lesson(int number) { return course().at(std::size_t(number)); } // 0 is the starting test

    void Take(const ContentLesson& taken) {
        PressLesson(taken);
        WaitFor("header > steps");
        PlayToTheEnd();
        LeaveResult();
    }
};

// Any further page or popup on the way would leave a press without its button.
TEST_F(FirstHour, LeadsANewGuestStraightThroughTheFirstLesson) {
    const auto on = QJsonObject{{"e", true}};
    Switch({.configurationPatch = {{"o", on}, {"u", on}, {"b", QJsonObject{{"a", 1}}}}});
    SetNotificationsPermission(PermissionStatus::NotRequested);
    Start();
    SetFrameRate(20);
    for (int page = 0; page < 3; ++page) Press(QString("page#%1 > Continue").arg(page));
    Press("Get started");
    for (const auto* button : {"Start", "Names", "Continue", "Continue"}) Press(button);
    Type("input", "Ada");
    Press("Continue");
    Press("Let’s go");
    Press("Play as a guest");
    Press("NotificationsRequestScreen > Later");
    for (const auto* button : {"Show me", "Next", "Next", "Next", "Start with a lesson"}) Press(button);
    WaitFor("MicroLessonsScreen");
    Press("LoginPopup > buttonLater");

    lesson = &Lesson(1);
    ASSERT_TRUE(HasInSight(lesson->info.UserTitle));
    Press(lesson->info.UserTitle);
    WaitFor("header > steps");
    Tap("main");
    for (int frame = 0; frame < 10; ++frame) {
        Frames(1);
        EXPECT_TRUE(HasInSight("header > steps")) << "the header stands still between two steps";
    }
    while (Step().IsInfoStep() || Step().InLiteMode) PlayStep();
    Enter(Answer::Wrong);
    Tap("main");
    WaitUntil(
        "the verdict", [this] { return Sees("statement > button"); }, 1);
    EXPECT_FALSE(Sees("Mind your hearts")) << "it would cover the right answer";
    Press("LessonHeartsTutorialPopup > Got it");
    Press("statement > button");
    PlayToTheEnd();
}

TEST_F(FirstHour, TheListOpensAtTheNextLesson) {
    StartAsGuest();
    SetFrameRate(10);
    const ContentLesson *previous = nullptr, *introduction = nullptr;
    int modules = 0;
    for (const auto& next : course()) {
        if (next.info.LessonType == records::LessonType::Palace) introduction = &next;
        if (next.IsTest() || &next == introduction) continue;
        if (!previous || previous->card != next.card) {
            SCOPED_TRACE(next.info.UserTitle.toStdString());
            EXPECT_TRUE(HasInSight(next.info.UserTitle));
            if (previous) { EXPECT_FALSE(Property(previous->card + " > expandableToggle", "on").toBool()); }
            if (modules++ == 2) break;
        }
        Take(next);
        Pass(3h); // hearts grow back
        previous = &next;
    }
    Pictures("lessons-after-two-modules");
    Take(*introduction);
    EXPECT_TRUE(HasInSight(Lesson(int(previous - &course().front()) + 1).info.UserTitle)) << "after a palace";
}

TEST_F(FirstHour, AGuestsNameOutlivesARestart) {
    StartAsGuest();
    Pass(1min);
    Press("Profile");
    EXPECT_EQ(Text("labelProfileName"), "Guest");
    Press("buttonSettings");
    Press("buttonChangeName");
    Type("inputFieldName", "Ada");
    Press("buttonSave");
    Press("Go back");
    Restart();
    ReachLessonsList();
    Press("Profile");
    EXPECT_EQ(Text("labelProfileName"), "Ada");
}
}
