/*
 * Plays lessons through the screens and compares what they show with what the server has stored.
 * PlayALesson builds on LessonJourney, whose current lesson tells the playing methods which steps
 * and answers to expect; one test goes through every lesson, the others follow single rules about
 * hearts, time limits, going back and bad connections. Time passes only by request, so waiting for
 * a heart or a timer costs nothing. The last fixture brings a small lesson of its own, made of
 * steps with something missing.
 */
#include <QJsonArray>
#include <QJsonObject>
#include "records/steps/reading_and_choices.h"
#include "tests/support/one_lesson.h"

namespace {
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsSupersetOf;

constexpr auto heartTime = 601s;                                                // a heart comes when its 600 seconds are over
const QList<int> fullestSteps{10108, 10308, 10406, 20203, 20402, 20403, 30301}; // of each kind

struct PlayALesson : LessonJourney {
    using LessonJourney::LessonJourney;

    // The mark is "right" or "wrong" once an option has been judged and revealed, and empty until
    // then.
    QString MarkOf(int option) { return Property(QString("option#%1").arg(option), "mark").toString(); }

    // Every third question is answered wrongly, and the heart is waited for.
    void PlayAndCompare(const ContentLesson& played) {
        OpenLesson(played.info.UserTitle);
        // Holds every answer by the id of its step. It is compared as a whole at the end, so an
        // answer the server lacks or has too many is noticed as well.
        QMap<int, QJsonValue> given;
        int number = 0, score = 0, maxScore = 0;
        for (const auto& step : played.steps) {
            ASSERT_EQ(Text("header > steps"), QString("Step %1/%2").arg(++number).arg(played.steps.size()));
            // Steps that only inform, or that teach geography, have no wrong answer. They show no
            // hearts and do not count as questions.
            const bool asks = !step.IsInfoStep() && !step.data["geographyLearningMode"].toBool();
            // The count goes up only for steps that ask, and it runs on from lesson to lesson. If
            // the first lesson has four questions, its third is answered wrongly, and so is the
            // second of the next lesson, being the sixth.
            const bool errs = asks && ++questions % 3 == 0;
            ASSERT_EQ(Sees("header > hearts"), asks && !step.InLiteMode);
            if (Sees("header > hearts")) { EXPECT_EQ(Hearts(), 5); }
            if (fullestSteps.contains(step.Id)) Pictures("step-full-" + QString::number(step.Id));
            const auto done = PlayStep(errs ? Answer::Wrong : Answer::Right);
            given[step.Id] = done.answer;
            // Each lost heart is waited for separately, so two take 1202 seconds. That is why
            // every step with hearts can expect all 5 again.
            if (*done.heartsLost > 0) Pass(heartTime * *done.heartsLost);
            maxScore += step.maxScore;
            score += *done.score;
            // What the steps themselves earn is added here, while the bonus for the lesson is
            // added by the test once the result has been left.
            loci += done.lociEarned;
        }
        PlayToTheEnd();
        if (played.IsTest()) {
            EXPECT_EQ(Text("score") + ' ' + Text("scoreMax"), QString("%1 out of %2").arg(score).arg(maxScore));
        } else {
            EXPECT_TRUE(Sees(played.info.UserTitle + " results"));
            EXPECT_EQ(Text("score"), QString("%1/%2").arg(score).arg(maxScore));
            EXPECT_EQ(Text("reward"), played.info.LociBonus > 0 ? "Congrats, You’ve earned Loci coins!" : "Lesson completed!");
        }
        const auto stored = Stored();
        EXPECT_EQ(stored.answers, given);
        EXPECT_EQ(stored.score, score);
        EXPECT_EQ(stored.completedTimes, 1);
    }

    int questions = 0, loci = 0;
};

TEST_F(PlayALesson, TheServerStoresWhatTheScreensShowedInEveryLesson) {
    StartAsGuest();
    // The day's 2 are paid with the first lesson, before the counter is compared for the first
    // time, so they can be counted in from the start.
    loci = Text("lociCounter").toInt() + 2; // with the streak's first day
    for (const auto& played : contentLessons()) {
        SCOPED_TRACE(played.info.UserTitle.toStdString());
        // A failed ASSERT only leaves PlayAndCompare. Without this wrapper the loop would go on
        // and open the next lesson from the middle of the broken one.
        ASSERT_NO_FATAL_FAILURE(PlayAndCompare(played));
        if (played.info.UserTitle == "Ten words, one story") { // the last of its module
            Back();
            Press("LessonCompleteScreen > Continue"); // the only way on
            EXPECT_THAT(Texts("completed"), IsSupersetOf<QString>({played.moduleTitle, "5/5", "45/45"}));
            EXPECT_TRUE(Sees("Start Numbers into pictures"));
            Pictures("module-complete");
        }
        LeaveResult();
        loci += played.info.LociBonus;
        EXPECT_EQ(Text("lociCounter").toInt(), loci);
    }
    EXPECT_EQ(Text("streakCounter"), "1");
}

TEST_F(PlayALesson, TheFirstOneExplainsAsksJudgesAndRewards) {
    StartAsGuest();
    OpenLesson("Think in pictures");
    EXPECT_FALSE(Sees("header > back"));
    Pictures("step-message");
    Key(Qt::Key_Return);
    ASSERT_EQ(StepNumber(), 2);

    // Four presses reach just two different items. A step that counted presses would let the user
    // go on here.
    for (const auto* item : {"item#0 > title", "item#0 > title", "item#1 > title", "item#0 > title"}) Press(item);
    EXPECT_FALSE(CanPress("main")) << "an item counts once";
    Pictures("step-expandable-list");
    PlayStep();

    // A tutorial step.
    EXPECT_FALSE(CanPress("main"));
    // The id is read while the step is on the screen, as Step() follows the lesson along.
    const int tutorialId = Step().Id;
    const int wrong = Enter(Answer::Wrong)[0].toInt();
    Press("Check");
    EXPECT_TRUE(Sees("Almost there."));
    // In a tutorial step only the chosen option is marked, and nothing is stored until the answer
    // is right. In the judged step with pictures further down, a wrong answer is stored and the
    // right option is revealed.
    for (int option = 0; option < 3; ++option) EXPECT_EQ(MarkOf(option), option == wrong ? "wrong" : "") << "the right one is kept secret";
    EXPECT_FALSE(Stored().answers.contains(tutorialId));
    Pictures("step-tutorial");
    Press("Try Again");
    EXPECT_EQ(MarkOf(wrong), "");
    Enter(Answer::Right);
    Press("Check");
    EXPECT_TRUE(Sees("Well done!"));
    Pictures("step-choice-right");
    Press("statement > Continue");

    Pictures("step-gallery");
    // The drag to the left leads to the second picture, which is tab 1 as tabs count from 0. The
    // key leads on to tab 2, which the text calls "3 of 4".
    FingerDown("pager");
    FingerBy({-400, 0});
    FingerUp();
    EXPECT_EQ(Property("pager", "activeTab"), 1);
    Key(Qt::Key_Right);
    EXPECT_TRUE(Sees("3 of 4"));
    PlayUpTo(6);

    EXPECT_EQ(Hearts(), 5);
    // The right option is picked first only to learn its number; the wrong one then replaces it
    // before anything is checked.
    const int right = Enter(Answer::Right)[0].toInt();
    Enter(Answer::Wrong);
    Pictures("step-pictures");
    Press("Check");
    Pictures("hearts-tutorial");
    Press("Got it");
    EXPECT_EQ(Hearts(), 4);
    EXPECT_EQ(MarkOf(right), "right");
    Pictures("step-pictures-wrong");
    Press("statement > Continue");

    EXPECT_EQ(Property("answer", "selected"), true);
    // Blanks alone are no answer, so Return must neither submit them nor end the typing.
    Type("answer", "  ");
    Key(Qt::Key_Return);
    EXPECT_FALSE(CanPress("main"));
    EXPECT_EQ(Property("answer", "selected"), true) << "the typing goes on";
    const auto word = records::fromJson<records::LessonStepDataSimpleInput>(Step().data).simpleInputAnswer;
    // An extra blank and capital letters are forgiven in this step, which is accepted as right
    // below.
    Type("answer", " " + word.toUpper());
    EXPECT_FALSE(CanPress("main"));
    EXPECT_EQ(Property("main", "dimmed"), false) << "a press would count";
    SetKeyboard(900);
    Pictures("step-input-keyboard");
    SetKeyboard(0);
    Press("Submit"); // one touch ends the typing and submits it
    EXPECT_TRUE(Sees("Well done!"));
    Pictures("step-input-right");
    Press("statement > Continue");

    // The lesson has nine steps, so 10 means playing all of them and stopping at whatever comes
    // before the result, here the streak.
    PlayUpTo(10);
    EXPECT_TRUE(Sees("1 Day Streak!"));
    Press("Collect Reward");
    WaitFor("Your first Loci");
    Pictures("loci-tutorial");
    Back();
    // The missing point is that of the wrong picture. The mistake in the tutorial step cost none,
    // as it was put right there.
    EXPECT_EQ(Text("score"), "3/4");
    EXPECT_EQ(Property("star", "fill"), 1);
    EXPECT_EQ(Text("lociWon"), "+5");
    Pictures("lesson-complete");

    Key(Qt::Key_Return); // "Next lesson"
    // The button has moved the app to another lesson, but not the test. PlayUpTo would otherwise
    // look for the steps of the first one.
    lesson = &contentLesson("Link two things");
    PlayUpTo(6);
    SetKeyboard(900);
    Pictures("step-input-picture");
    SetKeyboard(0);
    PlayToTheEnd();
    LeaveResult();
    const auto loci = Text("lociCounter");
    EXPECT_EQ(loci, "22") << "10 to begin with, 5 for each lesson, 2 for the day";

    OpenLesson("Think in pictures");
    PlayToTheEnd();
    EXPECT_EQ(Text("reward"), "Lesson completed!");
    EXPECT_FALSE(Sees("lociWon"));
    Back();
    EXPECT_EQ(Text("lociCounter"), loci) << "a lesson pays once";
}

TEST_F(PlayALesson, WithoutHeartsItWaitsUntilOneGrowsBack) {
    // The patch has to be in place before the guest starts. It leaves two hearts to play with, so
    // the second wrong answer takes the last one.
    Switch({.configurationPatch = {{"q", QJsonObject{{"d", 2}, {"m", 2}}}}});
    StartAsGuest();
    OpenLesson("Starting test"); // its steps go on without a word
    PlayUpTo(4);
    PlayStep(Answer::Wrong);
    EXPECT_EQ(Hearts(), 1);
    PlayStep(Answer::Wrong);
    WaitFor("Oops, you've lost all your hearts");
    Pictures("step-no-hearts");

    Pass(heartTime);
    WaitUntilGone("Oops, you've lost all your hearts");
    EXPECT_EQ(StepNumber(), 5);
    EXPECT_EQ(Hearts(), 1);
    // Taken before Continue, so that the comparison below shows that going on sent nothing more.
    const auto stored = Stored().answers;
    Press("Continue");
    EXPECT_EQ(StepNumber(), 6);
    EXPECT_EQ(Hearts(), 1) << "the answer was not judged again";
    EXPECT_EQ(Stored().answers, stored);
}

TEST_F(PlayALesson, TheFirstHeartLostMayBeTheLast) {
    Switch({.configurationPatch = {{"q", QJsonObject{{"d", 1}, {"m", 1}}}}});
    StartAsGuest();
    OpenLesson("Starting test");
    PlayUpTo(4);
    Enter(Answer::Wrong);
    Press("main");
    EXPECT_TRUE(Sees("Oops, you've lost all your hearts"));

    Pass(heartTime);
    Settle();
    // The first lost heart usually brings an explanation, and the last one brings this popup. Here
    // both are the same heart, and once it has grown back neither may cover the step.
    EXPECT_FALSE(Sees("Oops, you've lost all your hearts") || Sees("Mind your hearts"));
    Press("Continue");
    EXPECT_EQ(StepNumber(), 5);
}

TEST_F(PlayALesson, TimeRunsOutButNotBehindTheMenu) {
    StartAsGuest();
    OpenLesson("Starting test");
    PlayStep();
    EXPECT_THAT(Texts("timer"), ElementsAre("01", ":", "00"));
    EXPECT_FALSE(Sees("header > back"));
    PassSeconds(20);
    Pictures("step-words");

    Press("menu");
    EXPECT_TRUE(Sees("timer"));
    EXPECT_FALSE(Sees("title")) << "the module has but one lesson";
    // As long as the whole time limit: if the clock ran on behind the menu, the step would be over
    // by now. Of the 60 seconds only the 20 before the menu count, so about 40 are left.
    PassSeconds(60);
    Back();
    EXPECT_EQ(StepNumber(), 2);
    const int left = Text("seconds").toInt();
    EXPECT_NEAR(left, 40, 1);
    PassSeconds(left);
    EXPECT_EQ(StepNumber(), 3);
}

TEST_F(PlayALesson, BackAndForwardNeedNoServerAndTheMenuLeadsOn) {
    StartAsGuest();
    OpenLesson("Make it last");
    PlayUpTo(3);
    PlayStep(Answer::Wrong);
    // From here to the next Switch nothing can be fetched or sent, so steps that are already
    // answered must be shown from what the app has.
    Switch({.offline = {"/curriculum"}});
    Back();
    EXPECT_EQ(StepNumber(), 3);
    EXPECT_FALSE(Sees("Almost there."));
    Press("header > back");
    Press("menu");
    Pictures("lesson-menu");
    EXPECT_FALSE(Sees("settings"));
    Press("Previous step");
    Back();
    // The ways back have to end on step 1. From there main alone leads over the three answered
    // steps, and the 4 hearts afterwards show that the wrong answer was not charged again.
    for (int number = 1; number < 4; ++number) {
        EXPECT_EQ(StepNumber(), number);
        Press("main");
    }
    EXPECT_EQ(Hearts(), 4);
    Switch({});
    PlayStep();

    Press("menu");
    Press("Support");
    Back();
    Press("Exit lesson");
    Back();
    Press("Resume");
    EXPECT_EQ(StepNumber(), 5);

    Press("menu");
    Press("Restart lesson");
    Press("Restart");
    WaitFor("Step 1/7");
    EXPECT_TRUE(Stored().answers.isEmpty());
    Press("menu");
    EXPECT_FALSE(CanPress("previous"));
    Press("Exit lesson");
    Press("Exit");
    ReachLessonsList();
}

TEST_F(PlayALesson, AnAnswerOutlastsASlowOrLostConnection) {
    StartAsGuest();
    OpenLesson("Make it last");
    PlayUpTo(3);
    Switch({.offline = {"/curriculum"}});
    const auto given = Enter(Answer::Wrong);
    Press("Check");
    WaitFor("No Internet Connection");
    // No verdict has come, so no heart may be gone yet.
    EXPECT_EQ(Hearts(), 5);

    // A slow server, unlike one out of reach, keeps the second try under way, so Escape falls
    // between sending the answer and hearing the verdict.
    Switch({.slow = {"/curriculum"}, .delay = 10min});
    Tap("Try Again");
    WaitUntilGone("Check");
    Ask("key", {}, int(Qt::Key_Escape)); // leaving now would dodge the verdict
    Switch({});
    WaitFor("Almost there.");
    EXPECT_EQ(StepNumber(), 3);
    EXPECT_EQ(Hearts(), 4);
    EXPECT_EQ(Stored().answers.value(Step().Id), given);
}

TEST_F(PlayALesson, ALostReplySkipsNoStepAndCostsNoReward) {
    StartAsGuest();
    const int loci = Text("lociCounter").toInt();
    OpenLesson("Make it last");
    // The server acts on the request but its reply is lost, so the app has to ask again. A
    // repeated request must not move the lesson on twice, hence the check of each step number.
    Switch({.lostReplies = {"/curriculum/lesson/get-next-step"}});
    for (int number = 1; number < 7; ++number) {
        ASSERT_EQ(StepNumber(), number);
        PlayStep();
    }
    PlayStep();
    // The server already counts the lesson as completed, although the app could not show the
    // result.
    EXPECT_EQ(Stored().completedTimes, 1);
    Switch({.offline = {"/"}});
    Press("Exit Lesson"); // the result never came
    ReachLessonsList();

    Switch({});
    PressLesson("Make it last");
    Press("resumeButton");
    PlayToTheEnd();
    LeaveResult();
    // The bonus and the 2 for the day are paid once, although the end of the lesson was reached
    // twice.
    EXPECT_EQ(Text("lociCounter").toInt(), loci + lesson->info.LociBonus + 2);
    EXPECT_EQ(Text("streakCounter"), "1");
    EXPECT_EQ(Stored().startedTimes, 1);
}

// Four steps that lack something: a list without items, a single option whose picture will not
// load, a wrong-answer text that is only a blank, and a masked input that insists on the exact
// spelling. All but the first run out after 3 seconds.
struct PlayALessonOfOddSteps : OneLesson {
    PlayALessonOfOddSteps() :
        OneLesson(R"([{"stepType": "EXPANDABLE_LIST", "data": {"expandableListQuestion": "Nothing to open"}},
                      {"stepType": "MULTIPLE_CHOICE_IMAGE", "maxScore": 1, "timeLimit": 3, "timeoutBehavior": "AutoContinue", "data": {
                        "multipleChoiceImageOptions": [
                          {"multipleChoiceImageOptionImageUrl": "media/fox.webp", "multipleChoiceImageOptionIsCorrect": true}]}},
                      {"stepType": "SIMPLE_INPUT", "maxScore": 1, "timeLimit": 3, "timeoutBehavior": "AutoContinue", "data": {
                        "simpleInputAnswer": "fox", "simpleInputRepresentationMode": "TEXT",
                        "simpleInputValidationMode": "FULL_STRING_LIGHT", "simpleInputWrongAnswerText": " "}},
                      {"stepType": "SIMPLE_INPUT", "maxScore": 1, "timeLimit": 3, "timeoutBehavior": "DeductHeart", "data": {
                        "simpleInputAnswer": "Fox", "simpleInputRepresentationMode": "PASSWORD",
                        "simpleInputValidationMode": "FULL_STRING_STRICT"}}])",
                  60) {}
};

TEST_F(PlayALessonOfOddSteps, NoneLeavesTheUserStuck) {
    // Set before the lesson is opened, so the picture never had a chance to arrive.
    Switch({.failing = {"/media"}});
    Open();
    EXPECT_TRUE(Sees("Nothing to open"));
    Press("Continue");

    PassSeconds(3); // with a picture that failed, and nothing chosen
    CloseTutorialPopups();
    EXPECT_EQ(Property("option#0", "mark"), "right");
    Press("statement > Continue");

    PassSeconds(3);
    // The step's own text for a wrong answer is blank, so a general one is shown in its place.
    EXPECT_TRUE(Sees("With some practice you will be able to do the task flawlessly."));
    Press("statement > Continue");
    Back(); // its time is not over yet
    EXPECT_EQ(StepNumber(), 4);

    PassSeconds(3);
    EXPECT_EQ(Hearts(), 2);
    EXPECT_TRUE(Sees("Time’s up"));
    Pictures("step-time-up");
    Back();
    Press("Continue"); // although nothing was ever typed there
    // The answer is "Fox" and the check is strict, so the small letter alone makes it wrong and
    // costs another heart.
    Type("maskedAnswer", "fox");
    EXPECT_TRUE(Sees("•••"));
    Press("Submit");
    EXPECT_EQ(Hearts(), 1);
    // Reading is stored as true, no choice as an empty list and no typing as -1. The fourth step
    // ran out of time first, but what was typed on the second visit is what remains.
    const QMap<int, QJsonValue> sent{{1, true}, {2, QJsonArray()}, {3, -1}, {4, "fox"}};
    EXPECT_EQ(Stored().answers, sent);
}
}
