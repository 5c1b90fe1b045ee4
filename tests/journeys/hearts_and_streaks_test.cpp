#include <QDir>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include "tests/support/journey_lessons.h"

using namespace std::chrono_literals;
using testing::Contains;
using testing::ElementsAre;

// The day is a Friday.
class HeartsAndStreaks : public LessonJourney {
protected:
    HeartsAndStreaks() { StartAsGuest(); }

    // A past that would take days to play: it goes into the journal of changes that the app has yet to send.
    // Once for a guest: such a journal would be joined with what the cloud has stored.
    void ComeBackWith(int hearts, int loci, int streakDays, int daysAgo) {
        Quit();
        QJsonArray entries;
        for (int day = 1; day <= streakDays; ++day) {
            const auto time = Now().addDays(day - streakDays - daysAgo);
            const auto midnight = time.date().addDays(1).startOfDay(Qt::UTC);
            entries << QJsonObject{{"a", day}, {"b", time.toSecsSinceEpoch()}, {"c", midnight.toSecsSinceEpoch()}, {"e", 1}, {"g", 3}};
        }
        const auto text = [](const QJsonObject& object) { return QString(QJsonDocument(object).toJson(QJsonDocument::Compact)); };
        const QJsonObject fields{{"account", text({{"hearts", hearts}, {"hearts_timestamp", Now().toSecsSinceEpoch()}, {"loci", loci}})},
                                 {"streaks", text({{"a", entries}, {"b", streakDays}})}};
        QDir(dataFolder).mkpath("Journal");
        QFile journal(dataFolder + "/Journal/" + server.Accounts().first().id + ".jsonl");
        ASSERT_TRUE(journal.open(QFile::WriteOnly));
        journal.write(text({{"ours", fields}, {"changed_at", Now().toSecsSinceEpoch()}}).toUtf8());
        journal.close();
        Start();
        ReachLessonsList();
    }

    void LeaveFor(std::chrono::seconds time) {
        SetPaused(true);
        Pass(time);
        SetPaused(false);
        Settle();
    }
};

TEST_F(HeartsAndStreaks, TheTopPanelLeadsToEachAndFollowsTheHearts) {
    EXPECT_THAT(Texts("heartsCounter"), ElementsAre("5"));
    Press("streakCounter");
    EXPECT_TRUE(Sees("Get Started With Your Streak!"));
    Pictures("streak-none");
    Back();
    WaitUntilGone("StreakScreen");

    ComeBackWith(3, 340, 3, 1);
    EXPECT_THAT(Texts("streakCounter"), ElementsAre("3", "!"));
    Press("heartsCounter");
    EXPECT_TRUE(Property("heartsCounter", "selected").toBool());
    Pictures("hearts-popup");
    Pass(601s);
    EXPECT_THAT(Texts("heartsCounter"), ElementsAre("4", Text("HeartsPopup > timer")));
    Press("lociCounter");
    WaitFor("LociPopup");
    EXPECT_FALSE(Sees("HeartsPopup"));
    EXPECT_THAT(Texts("LociPopup"), Contains("340"));
    Pictures("loci-popup");
    Press("lociCounter");
    WaitUntilGone("LociPopup");

    LeaveFor(20min);
    EXPECT_THAT(Texts("heartsCounter"), ElementsAre("5"));
}

TEST_F(HeartsAndStreaks, TheTopPanelLeadsToAStreakThatIsExtendedAlready) {
    ComeBackWith(5, 340, 4, 0);
    Pictures("top-panel");
    Press("streakCounter");
    EXPECT_TRUE(Sees("4 Day Streak!"));
    Pictures("streak-extended");
    Press("Got It");
    WaitUntilGone("StreakScreen");
}

TEST_F(HeartsAndStreaks, ALostStreakIsRepairedWhileThereAreLociAndThenGivenUp) {
    ComeBackWith(5, 20, 12, 2);
    WaitFor("12 Day Streak Lost!");
    EXPECT_EQ(Text("price"), "18");
    Pictures("streak-lost");
    Back();
    Press("repair");
    WaitFor("Extend Your 12 Day Streak!");
    EXPECT_FALSE(Sees("StreakScreen > back"));
    Pictures("streak-repaired");
    Press("Got It");
    ReachLessonsList();
    EXPECT_EQ(Text("lociCounter"), "2");

    LeaveFor(24h);
    WaitFor("StreakLostPopup");
    EXPECT_FALSE(Property("repair", "interactable").toBool());
    Pictures("streak-lost-too-dear");
    Press("Start over");
    WaitUntilGone("StreakLostPopup");
    EXPECT_EQ(Text("streakCounter"), "0");
    Kill();
    Start();
    WaitFor("streakCounter");
    EXPECT_EQ(Text("streakCounter") + ' ' + Text("lociCounter"), "0 2");
}

TEST_F(HeartsAndStreaks, WithoutHeartsALessonIsLeftOnlyWhenAskedTwiceAndNoneStarts) {
    ComeBackWith(2, 0, 0, 0);
    OpenLesson("Starting test");
    PlayUpTo(4);
    PlayStep(Answer::Wrong);
    PlayStep(Answer::Wrong);
    WaitFor("Oops, you've lost all your hearts");
    Back();
    WaitFor("Do you want to exit this lesson?");
    Press("Cancel");
    Press("Take a break");
    Press("Exit");
    ReachLessonsList();
    EXPECT_FALSE(Sees("NotEnoughHeartsPopup"));

    PressLesson(contentLessons().at(1).info.UserTitle);
    WaitFor("Looks like you’ve ran out of hearts");
    Pictures("no-hearts");
    Back();
    WaitUntilGone("NotEnoughHeartsPopup");
    EXPECT_FALSE(Sees("GenericPopup"));
}

TEST_F(HeartsAndStreaks, TheFirstLessonOfADayPaysItsReward) {
    ComeBackWith(5, 0, 6, 1);
    OpenLesson("Starting test");
    while (!Sees("StreakScreen")) PlayStep();
    Back();
    EXPECT_THAT(Texts("StreakScreen"), testing::IsSupersetOf({"7 Day Streak!", "Collect Reward"}));
    EXPECT_EQ(Text("rewardAmount"), "+10");
    Pictures("streak-reward");
    Press("Collect Reward");
    LeaveResult();
    EXPECT_THAT(Texts("streakCounter"), ElementsAre("7"));
}
