/*
 * Closes or kills the app in the middle of lessons and checks that the next start agrees with what
 * the server holds: the offer to resume, the step, the score and the rewards. ResumeALesson adds
 * the ways to start again and to accept the offer; a start has to follow a Quit or a Kill. The
 * last fixture picks lesson, step and moment of the kill at random, with one test for each seed.
 */
#include <random>
#include "tests/support/journey_lessons.h"
#include "tests/support/seeds.h"

namespace {
using testing::IsSupersetOf;

const QString offer = "LessonResumePopup";

struct ResumeALesson : LessonJourney {
    int Loci() { return Text("lociCounter").toInt(); }

    void StartAgain() {
        Start();
        ReachLessonsList();
        Settle();
    }

    void TakeItUp() {
        Press("resumeButton");
        WaitFor("header > steps");
        Settle();
    }

    // Needs a lesson to have been opened, as it adds up the points of that one.
    int FullScore() {
        int score = 0;
        for (const auto& step : lesson->steps) score += step.maxScore;
        return score;
    }
};

TEST_F(ResumeALesson, WhereItStoodWhenTheAppWasClosed) {
    StartAsGuest();
    OpenLesson("Make it last");
    PlayUpTo(5);
    Quit();

    StartAgain();
    // The offer counts the steps that are done, so it says 4 where the lesson goes on with 5.
    EXPECT_THAT(Texts(offer), IsSupersetOf<QString>({"Lesson you haven’t finished yet:", "Make it last", "Step 4/7"}));
    TakeItUp();
    EXPECT_EQ(StepNumber(), 5);
    EXPECT_FALSE(Sees("header > back")) << "the earlier steps belong to another run";
    PlayToTheEnd();
    EXPECT_EQ(Text("score"), QString("%1/%1").arg(FullScore()));
    Quit();

    StartAgain();
    EXPECT_FALSE(Sees(offer));
}

TEST_F(ResumeALesson, FromTheListOnceTheOfferWasDeclined) {
    StartAsGuest();
    OpenLesson("Think in pictures");
    PlayUpTo(3);
    Press("menu");
    Press("Exit lesson");
    Press("Exit");
    ReachLessonsList();
    Quit();

    StartAgain();
    Press("closeButton");
    Quit();

    StartAgain();
    EXPECT_FALSE(Sees(offer));
    PressLesson("Think in pictures");
    Press("restartButton");
    WaitFor("Step 1/9");
    EXPECT_TRUE(Stored().answers.isEmpty());
}

TEST_F(ResumeALesson, FromTheResultOfTheOneBeforeIt) {
    StartAsGuest();
    OpenLesson("Think in pictures");
    PlayToTheEnd();
    LeaveResult();
    OpenLesson("Link two things");
    PlayUpTo(3);
    Press("menu");
    Press("Exit lesson");
    Press("Exit");
    ReachLessonsList();

    OpenLesson("Think in pictures");
    PlayToTheEnd();
    Press("Next lesson");
    // The button led to this lesson without OpenLesson, so the test has to be told which one the
    // stored answers belong to.
    lesson = &contentLesson("Link two things");
    WaitFor("Step 3/9");
    EXPECT_EQ(Stored().answers.size(), 2);
}

TEST_F(ResumeALesson, AKillOnTheStreakScreenLosesNoReward) {
    StartAsGuest();
    const int before = Loci();
    OpenLesson("Make it last");
    // One more than the seven steps, so the last one is finished and the streak comes up.
    PlayUpTo(8);
    WaitFor("StreakScreen");
    const int forTheDay = Text("rewardAmount").toInt();
    Kill();

    StartAgain();
    EXPECT_FALSE(Sees(offer));
    EXPECT_EQ(Loci(), before + lesson->info.LociBonus + forTheDay);
    EXPECT_EQ(Text("streakCounter"), "1");
}

struct ResumeALessonAfterAKill : ResumeALesson, testing::WithParamInterface<int> {
    // Gives 0 to limit - 1, so limit must be above 0. Every draw changes the ones after it, so an
    // added call gives each seed another course.
    int Below(int limit) { return int(random() % limit); }

    // Before the step is sent, or a few frames later: while its answer or the next step travels, or while screens move.
    void KillWithinTheStep() {
        Enter(Answer::Right);
        // 0 leaves the answer unsent, 1 sends it, and 2 also goes on from the verdict. An
        // information step has no verdict, so there 2 does the same as 1.
        const int presses = Below(3);
        if (presses == 2 && !Step().IsInfoStep()) {
            Press("main");
            Tap("statement > button");
        } else if (presses > 0) {
            Tap("main");
        }
        Frames(Below(12));
        Kill();
    }

    std::mt19937 random{unsigned(GetParam())};
};

TEST_P(ResumeALessonAfterAKill, WhereTheServerHasIt) {
    StartAsGuest();
    const int lociBefore = Loci();
    OpenLesson(Below(2) ? "Make it last" : "Think in pictures");
    const int killedOn = 1 + Below(int(lesson->steps.size()));
    SCOPED_TRACE(testing::Message() << "seed " << GetParam() << ", step " << killedOn);
    PlayUpTo(killedOn);
    KillWithinTheStep();

    StartAgain();
    const auto stood = Stored();
    // The index counts from 0. After a kill on step 5 it is 4 if the answer never arrived and 5 if
    // it did.
    ASSERT_THAT(stood.stepIndex, testing::AnyOf(killedOn - 1, killedOn));
    if (stood.completedTimes == 1) {
        EXPECT_FALSE(Sees(offer));
        // At least this much, because the reward for the day comes on top.
        EXPECT_GE(Loci(), lociBefore + lesson->info.LociBonus);
        EXPECT_EQ(Text("streakCounter"), "1");
    } else {
        // The device notes a lesson when its second step arrives.
        if (killedOn == 1 && !Sees(offer)) PressLesson(lesson->info.UserTitle);
        if (stood.stepIndex > 0) TakeItUp();
        WaitFor("header > steps");
        ASSERT_EQ(StepNumber(), stood.stepIndex + 1);
        PlayToTheEnd();
        EXPECT_EQ(Text("score"), QString("%1/%1").arg(FullScore()));
    }
    // However the run was interrupted, it must remain a single one that is started, completed and
    // scored once.
    EXPECT_EQ(Stored().startedTimes, 1);
    EXPECT_EQ(Stored().completedTimes, 1);
    EXPECT_EQ(Stored().score, FullScore());
}

INSTANTIATE_TEST_SUITE_P(Seed, ResumeALessonAfterAKill, seeds());
}
