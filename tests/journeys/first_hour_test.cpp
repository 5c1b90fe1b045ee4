#include <QColor>
#include <QJsonObject>
#include <cmath>
#include "tests/support/journey_lessons.h"
#include "tests/support/kit_fixture.h"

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
    while (!Sees("statement > button")) Frames(1);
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

double luminanceOf(const QColor& color) {
    const auto linear = [](double part) { return part <= 0.03928 ? part / 12.92 : std::pow((part + 0.055) / 1.055, 2.4); };
    return 0.2126 * linear(color.redF()) + 0.7152 * linear(color.greenF()) + 0.0722 * linear(color.blueF());
}

double contrastOf(const QColor& ink, const QColor& ground) {
    const auto part = ink.alphaF();
    const auto over = [part](double above, double below) { return part * above + (1 - part) * below; };
    const auto shown =
        QColor::fromRgbF(over(ink.redF(), ground.redF()), over(ink.greenF(), ground.greenF()), over(ink.blueF(), ground.blueF()));
    const auto [dark, light] = std::minmax({luminanceOf(shown), luminanceOf(ground)});
    return (light + 0.05) / (dark + 0.05);
}

struct FirstHourColours : KitTest {
    static void ExpectToStandOut(const QObject& colours, const std::map<std::string, std::vector<std::string>>& groundsOf) {
        const auto color = [&](const std::string& name) {
            const auto found = colours.property(name.c_str());
            EXPECT_TRUE(found.isValid()) << name;
            return found.value<QColor>();
        };
        for (const auto& [ink, grounds] : groundsOf)
            for (const auto& ground : grounds) EXPECT_GE(contrastOf(color(ink), color(ground)), 4.5) << ink << " on " << ground;
    }
};

TEST_F(FirstHourColours, EveryTextStandsOutFromItsGroundInBothThemes) {
    Open(
        "Panel { name: 'themes'; property var light: ThemeColors {} property var dark: ThemeColors { dark: true } property var look: Look "
        "}");
    const auto colours = [this](const char* name) { return Get<Panel>("themes").Property(name).value<QObject*>(); };
    for (const auto* theme : {"light", "dark"}) {
        SCOPED_TRACE(theme);
        ExpectToStandOut(*colours(theme), {{"ink", {"ground", "card", "line", "actSoft", "rewardSoft", "rightSoft", "wrongSoft"}},
                                           {"quiet", {"ground", "card", "line", "actSoft"}},
                                           {"actText", {"ground", "card", "actSoft"}},
                                           {"rewardText", {"ground", "card", "actSoft", "rewardSoft"}},
                                           {"rightText", {"card", "rightSoft"}},
                                           {"wrongText", {"ground", "card", "wrongSoft"}}});
    }
    ExpectToStandOut(*colours("look"), {{"snow", {"act", "wrongEdge", "night", "dusk", "violet"}},
                                        {"snowQuiet", {"act", "night", "dusk", "violet"}},
                                        {"snowEdge", {"night"}},
                                        {"inkOnSnow", {"snow", "reward", "right", "wrong", "sky"}},
                                        {"actOnSnow", {"snow"}},
                                        {"redOnSnow", {"snow"}},
                                        {"quietOnSnow", {"snow"}}});
}
}
