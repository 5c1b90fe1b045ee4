#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QRegularExpression>
#include <random>
#include <set>
#include "tests/support/journey.h"
#include "tests/support/offers.h"
#include "tests/support/own_content.h"
#include "tests/support/seeds.h"

namespace {
using namespace std::chrono_literals;

constexpr int sittings = 2; // each ends in a kill
constexpr int lessonCount = 20;
// With these prices the balance tells what it is made of.
constexpr int lociForALesson = 100, lociForADay = 1, firstHearts = 90;
const QString email = "ada@example.org", password = "analytical";

// Lessons of one question, whose first option is the right one.
QByteArray shortLessons() {
    const QString lesson = R"({"id": %1, "priority": %1, "userTitle": "Short %1", "lessonType": "Regular", "lessonStatus": "ACTIVE",
      "lociBonus": %2, "steps": [{"id": %1, "stepType": "MULTIPLE_CHOICE_TEXT", "maxScore": 1, "data": {"multipleChoiceTextOptions": [
        {"multipleChoiceTextOptionText": "Right", "multipleChoiceTextOptionIsCorrect": true}, {"multipleChoiceTextOptionText": "Wrong"}]}}]})";
    QStringList lessons;
    for (int id = 1; id <= lessonCount; ++id) lessons << lesson.arg(id).arg(lociForALesson);
    const QString module =
        R"({"id": 1, "priority": 1, "userTitle": "Drill", "moduleType": "REGULAR", "moduleStatus": "ACTIVE", "lessons": [%1]})";
    return module.arg(lessons.join(',')).toUtf8();
}

// No heart grows back within a life.
QJsonObject plainPrices() {
    const QJsonObject week{{"a", lociForADay}, {"b", lociForADay}, {"c", lociForADay}, {"d", lociForADay}};
    return {{"q", QJsonObject{{"d", firstHearts}, {"m", firstHearts}, {"r", 1'000'000}, {"l", 0}}},
            {"k", QJsonObject{{"b", QJsonObject{{"a", week}}}}}};
}

struct Done {
    int heartsLost = 0;
    int lessonsPaid = 0;
    int streak = 0;
    bool operator==(const Done&) const = default;
    friend void PrintTo(const Done& done, std::ostream* to) {
        *to << done.heartsLost << " hearts lost, " << done.lessonsPaid << " lessons paid, a streak of " << done.streak;
    }
};

// Ada signs up and plays, one touch after another, as the seed decides. She keeps count of what the screen has shown as done.
class KillsLoseNothing : OneModuleContent, public Journey, public testing::WithParamInterface<int> {
protected:
    KillsLoseNothing() : OneModuleContent(shortLessons()), Journey(Folder()) { SetNetwork({}); }

    int Roll(int sides) { return int(random() % sides); }

    void SetNetwork(backend::Switches switches) {
        switches.configurationPatch = plainPrices();
        Switch(switches);
    }

    void ChangeNetwork() {
        const QStringList allButThePrices{"/identity", "/token", "/user", "/curriculum", "/documents"};
        const backend::Switches states[] = {{},
                                            {},
                                            {.offline = allButThePrices},
                                            {.offline = {"/documents"}},
                                            {.failing = {"/documents"}},
                                            {.lostReplies = {"/documents"}},
                                            {.lostReplies = {"/curriculum/lesson/get-next-step"}}};
        SetNetwork(states[Roll(std::size(states))]);
    }

    void FillForm() {
        Ask("type", "inputEmail", email);
        Ask("type", "inputPassword", password);
    }

    QString NextLesson() {
        const auto attempts = server.Accounts().first().attempts;
        int id = 1;
        while (attempts.value(id).completedTimes > 0) ++id;
        return QString("Short %1").arg(id);
    }

    // Does what it takes to get on, short of the last touch.
    QString NextTouch() {
        for (const auto& offer : offers)
            if (Sees(offer.seenBy)) return offer.declinedWith;
        if (Sees("GenericPopup")) { // it can only be about the network
            SetNetwork({});
            return "GenericPopup > yes";
        }
        for (QString button : {"Got it", "resumeButton", "statement > button", "StreakScreen > main", "LessonCompleteScreen > next"})
            if (Sees(button)) return button;
        if (Sees("option#1")) {
            Tap(Roll(3) == 0 ? "option#0" : "option#1");
            return "main";
        }
        if (Sees("MicroLessonsScreen")) return Property("expandableToggle", "on").toBool() ? NextLesson() : "Drill";
        if (!Sees("inputPassword")) return server.Accounts().isEmpty() ? "buttonSignUp" : "buttonSignIn";
        FillForm();
        return Sees("SignUpScreen") ? "buttonSignUp" : "buttonLogIn";
    }

    void Look() {
        static const QRegularExpression streakTitle(R"(^(\d+) Day Streak!$)");
        isSignedUp |= Sees("MicroLessonsScreen");
        if (Sees("header > hearts")) seen.heartsLost = std::max(seen.heartsLost, firstHearts - Text("header > hearts").toInt());
        const QStringList texts = Texts();
        for (const QString& text : texts) {
            const int streak = streakTitle.match(text).captured(1).toInt();
            if (streak <= seen.streak) continue;
            seen.streak = streak;
            streakDay = Now().date();
        }
        const QString result = texts.filter(QRegularExpression(" results$")).value(0);
        if (texts.contains("Congrats, You’ve earned Loci coins!") && std::exchange(lastResult, result) != result) ++seen.lessonsPaid;
    }

    void Play(int touches) {
        while (touches-- > 0) {
            if (Roll(4) == 0) ChangeNetwork();
            Press(NextTouch());
            Look();
            if (Roll(8) == 0) PutAside();
        }
    }

    void PutAside() {
        SetPaused(true);
        SetPaused(false);
        Settle();
    }

    // Some frames after a touch; every other time with a save under way, which the server may be sitting on.
    void KillSomewhere() {
        const QString touch = NextTouch();
        if (Roll(3) == 0) SetNetwork({.slow = {"/documents"}, .delay = 1h});
        Tap(touch);
        SetFrameRate(20);
        Frames(Roll(30));
        Look();
        if (Roll(2) == 0) {
            SetPaused(true);
            Frames(Roll(3));
        }
        Send("frames", {}, 3);
        Kill();
        ++kills;
        ChangeNetwork();
    }

    // While the app sends what the last run has left, and loads.
    void KillWhileLoading() {
        SetNetwork({.slow = {"/documents"}, .delay = 1h});
        Start();
        Frames(30 + Roll(200));
        Kill();
        ++kills;
        ChangeNetwork();
    }

    // Through the popups about a network that is still away, to the first screen.
    void ComeBack() {
        if (streakDay == Now().date() && Roll(2) == 0) Pass(24h); // all tokens have expired
        Start();
        SetFrameRate(2);
        for (int round = 0; !Sees("lociCounter") && !Sees("LoginScreen"); ++round) {
            ASSERT_LT(round, 100) << "the app does not come up";
            Sees("GenericPopup") ? Press(NextTouch()) : Settle();
        }
        Settle();
    }

    Done TopPanel() {
        const int loci = Text("lociCounter").toInt();
        const int streak = Texts("streakCounter").first().toInt();
        EXPECT_EQ(loci % lociForALesson, streak * lociForADay) << "a day and its reward are kept together";
        return {firstHearts - Texts("heartsCounter").first().toInt(), loci / lociForALesson, streak};
    }

    // What the last touch had set off may be there too. What the server counts as complete is paid, seen or not.
    void ExpectAllThatWasSeen(const QDate& playedOn) {
        if (Sees("LoginScreen")) {
            EXPECT_FALSE(isSignedUp) << "the session is lost";
            return;
        }
        const Done kept = TopPanel();
        SCOPED_TRACE("seen: " + testing::PrintToString(seen) + "; kept: " + testing::PrintToString(kept));
        const auto attempts = server.Accounts().first().attempts;
        const int complete = int(std::ranges::count(attempts, 1, &backend::StoredAttempt::completedTimes));
        if (complete > std::exchange(completeBefore, complete)) daysWithALesson.insert(playedOn);
        ASSERT_THAT(kept.heartsLost - seen.heartsLost, testing::AnyOf(0, 1));
        ASSERT_EQ(kept.lessonsPaid, complete);
        ASSERT_EQ(kept.streak, int(daysWithALesson.size()));
        ASSERT_TRUE(kept.lessonsPaid >= seen.lessonsPaid && kept.streak >= seen.streak);
        seen = kept;
        isSignedUp = true;
    }

    std::mt19937 random{unsigned(GetParam())};
    int kills = 0;
    Done seen;
    bool isSignedUp = false;
    QDate streakDay; // when it was last seen to grow
    QString lastResult;
    int completeBefore = 0; // this sitting
    std::set<QDate> daysWithALesson;
};

TEST_P(KillsLoseNothing, OnThisDeviceOrAnother) {
    SCOPED_TRACE("seed " + std::to_string(GetParam()));
    ASSERT_NO_FATAL_FAILURE(ComeBack());
    for (int sitting = 1; sitting <= sittings; ++sitting) {
        const QDate today = Now().date();
        Play(1 + Roll(12));
        KillSomewhere();
        if (Roll(6) == 0) KillWhileLoading();
        if (sitting == sittings) SetNetwork({});
        ASSERT_NO_FATAL_FAILURE(ComeBack());
        ASSERT_NO_FATAL_FAILURE(ExpectAllThatWasSeen(today));
    }
    Kill();

    environment.insert("QUORVIA_DATA", files.filePath("second device"));
    ASSERT_NO_FATAL_FAILURE(ComeBack());
    for (int touch = 0; touch < 2; ++touch) Press(NextTouch()); // to the form, and through it
    Press("NotificationsRequestScreen > Later");                // this device has not been asked yet
    WaitFor("lociCounter");
    EXPECT_EQ(TopPanel(), seen);
    EXPECT_EQ(server.Accounts().first().displayName, "ada");
    Kill();
    std::cout << "Seed " << GetParam() << ": " << kills << " kills; " << testing::PrintToString(seen) << '\n';
}

INSTANTIATE_TEST_SUITE_P(Seed, KillsLoseNothing, seeds());
}
