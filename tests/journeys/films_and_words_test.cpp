/*
 * Plays short lessons made of chosen steps and checks how films, word lists, timers, dates,
 * addresses and feedback behave, along with two whole tests taken in a row. Most fixtures hand
 * their steps as JSON to a one-lesson journey, and the tests drive the app by its controls and
 * compare what it shows with what the server has stored. Network trouble is staged with Switch,
 * where a new call replaces the conditions of the one before, and time is moved on with the
 * journey's clock.
 */
#include "tests/support/journey_films_and_words.h"
#include "tests/support/one_lesson.h"

namespace {
using namespace std::chrono_literals;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;

struct OwnSteps : OneLesson {
    explicit OwnSteps(const QString& steps) : OneLesson(steps, 15) {}

    // Gives "right" or "wrong" once the step is judged. Tests join several marks into one string,
    // so a failure shows them all together.
    QString MarkOf(const QString& input) { return Property(input, "state").toString(); }
};

// The same film twice, with subtitles in the first step alone, which makes the missing subtitle
// button of the second step testable.
struct WatchAFilm : OwnSteps {
    WatchAFilm() :
        OwnSteps(R"([{"stepType": "VIDEO", "data": {"videoUrl": "1001", "ccsUrl": "media/videos/1001.vtt"}},
                     {"stepType": "VIDEO", "data": {"videoUrl": "1001"}}])") {}

    double Time() { return Property("player", "time").toDouble(); }
    bool Plays() { return Property("player", "playing").toBool(); }
    // Goes by the shape of the page and not by the phone's orientation, since the button can turn
    // the one without the other.
    bool IsOnItsSide() { return Property("LessonVideo", "width").toInt() > Property("LessonVideo", "height").toInt(); }

    // The controls fade while a film plays. The film is tapped just when they are gone, as the tap
    // is there to bring them up.
    void Touch(const QString& control) {
        Settle();
        if (!Sees("controls")) {
            FingerDown("touch", QPoint(300, 300));
            FingerUp();
        }
        Press(control);
    }

    void Choose(const QString& menu, const QString& choice) {
        Touch("options");
        Press(menu);
        Press(choice);
        waitForTheFilm(*this);
    }

    // The share runs from 0 at the start to 1 at the end. It waits for the film to be ready, so it
    // does not suit a test that holds the media back.
    void Seek(double share) {
        tapTheTimeline(*this, share);
        waitForTheFilm(*this);
    }
};

TEST_F(WatchAFilm, WithEveryControl) {
    Open();
    waitForTheFilm(*this);
    EXPECT_TRUE(Plays());
    EXPECT_FALSE(CanPress("main"));
    EXPECT_FALSE(Sees("controls")) << "nothing darkens its beginning";
    Touch("options");
    // The second press closes the menu again, after which the controls must fade by themselves
    // while the film plays.
    Press("options");
    WaitUntilGone("controls");
    Touch("pause");
    PassSeconds(12);
    EXPECT_TRUE(Sees("play")) << "paused, nothing fades and nothing is reloaded";

    Seek(0.05);
    // From so near the beginning the jump back stops at 00:00. The jump forward from there lands
    // at 15 seconds, the length of one jump.
    Press("jumpBack");
    waitForTheFilm(*this);
    EXPECT_THAT(Text("time").toStdString(), testing::MatchesRegex("00:00 / 0.:.."));
    Press("jumpForward");
    waitForTheFilm(*this);
    EXPECT_NEAR(Time(), 15, 0.3);
    Press("enableSubtitles");
    EXPECT_THAT(Text("subtitles").toStdString(), HasSubstr("Start with the milk."));
    Pictures("film-paused");

    // A new quality loads other media, yet the film must stay at its 15 seconds and stay paused.
    Choose("Quality", "480");
    EXPECT_NEAR(Time(), 15, 0.5);
    EXPECT_TRUE(Sees("play"));
    Choose("Speed", "X0.5");
    EXPECT_FALSE(Plays());
    Press("options");
    Press("Quality");
    Pictures("film-quality");
    Press("options");

    Press("play");
    // While the finger holds the slider the film stands still, and the seek follows after the
    // finger has rested for about a second. Letting go starts the film again.
    FingerDown("slider", QPoint(100, 66));
    Frames(2);
    const double held = Time();
    FingerTo("slider");
    EXPECT_FALSE(Plays());
    EXPECT_NEAR(Time(), held, 2) << "not before a second has passed";
    WaitUntil("the drag's seek", [&] { return Time() > 25; });
    FingerUp();
    WaitUntil("it to go on", [&] { return Plays(); });

    Press("header > menu");
    // Resuming the lesson does not start the film, so it has to be played by hand after the seek.
    Press("resume");
    EXPECT_FALSE(Plays());
    Seek(0.98);
    Press("play");
    WaitFor("rewind");
    // The way on opens once the film has reached its end, and going back to the start does not
    // close it again.
    EXPECT_TRUE(CanPress("main"));
    Press("rewind");
    waitForTheFilm(*this);
    EXPECT_LT(Time(), 20);
    EXPECT_TRUE(CanPress("main"));

    Press("main");
    waitForTheFilm(*this);
    EXPECT_FALSE(Sees("enableSubtitles") || Sees("disableSubtitles"));
    Touch("options");
    // The quality and speed chosen in the first film carry over to the second.
    EXPECT_THAT(Texts("optionsMenu"), ElementsAre("Quality", "480", "Speed", "X0.5"));
}

TEST_F(WatchAFilm, TwoInARowKeepTheirPlacesAndTurnWithThePhone) {
    Open();
    PlayStep();
    waitForTheFilm(*this);
    Touch("pause");
    Seek(0.5);
    const double place = Time();
    Press("options");
    Back();
    EXPECT_TRUE(Sees("play") && !Sees("optionsMenu")) << "the back key is first for the menu";
    // With the menu closed, the next Back leaves for the first film, which still stands at its end
    // and so shows rewind.
    Back();
    WaitFor("rewind");
    Press("main");
    WaitUntil("the second film again", [&] { return Plays(); });
    Touch("pause");
    // The second film was left halfway and must go on from there, half a second allowed for
    // rounding.
    EXPECT_GT(Time(), place - 0.5);

    Press("landscape");
    EXPECT_TRUE(IsOnItsSide());
    Back();
    EXPECT_FALSE(IsOnItsSide()) << "the back key is first for what the button has done";
    Press("landscape");
    Press("portrait");
    PassSeconds(2);
    Turn(DeviceOrientation::LandscapeRight);
    PassSeconds(2);
    EXPECT_FALSE(IsOnItsSide()) << "the button's choice lasts";
    // Holding the phone upright brings it into line with the button's choice and ends that choice.
    // The next turn is followed again.
    Turn(DeviceOrientation::Portrait);
    PassSeconds(2);
    Turn(DeviceOrientation::LandscapeRight);
    ASSERT_TRUE(IsOnItsSide());
    // The button has done nothing to undo this time, so Back goes to the previous step.
    Back();
    EXPECT_TRUE(CanPress("main")) << "the phone lies so itself, and the first film is back";
    Press("main");
    EXPECT_FALSE(CanPress("main"));
    Press("landscapeHeader > menu");
    WaitFor("resume");
    Press("resume");
    Seek(0.98); // while it is paused: a film runs by the clock on the wall
    Press("play");
    WaitFor("rewind");
    Press("main");
    PlayToTheEnd();
    EXPECT_EQ(Stored().answers, (QMap<int, QJsonValue>{{1, true}, {2, true}}));
}

TEST_F(WatchAFilm, ItGoesOnWhereItStoodAfterEveryTrouble) {
    // A failing server and a missing connection have different messages. The first is shown as an
    // unavailable video, the second as no internet.
    Switch({.offline = {"/media/videos/1001.vtt"}, .failing = {"/video"}});
    Open();
    WaitFor("This video is unavailable");
    EXPECT_FALSE(CanPress("main"));
    Pictures("film-unavailable");
    Switch({.offline = {"/video"}});
    WaitFor("No internet connection");
    // The request for the video works now but its media do not, so the message goes and then
    // returns. The slash at the end leaves the subtitle file 1001.vtt reachable.
    Switch({.offline = {"/media/videos/1001/"}});
    WaitUntilGone("No internet connection");
    WaitFor("No internet connection");
    EXPECT_FALSE(CanPress("main"));
    Switch({});
    waitForTheFilm(*this);
    EXPECT_FALSE(Sees("error"));
    Touch("enableSubtitles");
    WaitUntil("its subtitles", [&] { return !Text("subtitles").isEmpty(); });

    Choose("Quality", "360");
    EXPECT_FALSE(Sees("controls"));
    Switch({.held = {"/media"}});
    Choose("Quality", "Auto");
    // Taps without waiting, because the film cannot become ready while its media are held back.
    tapTheTimeline(*this, 0.8);
    WaitFor("ring");
    const double place = Time();
    PassSeconds(11);
    EXPECT_TRUE(Sees("ring"));
    EXPECT_FALSE(CanPress("slider")) << "it is being reloaded";
    Switch({});
    WaitUntil("it to go on", [&] { return Plays(); });
    // The place past 40 seconds shows that the seek was taken although nothing could load. The
    // reload must then go on from it and not from the beginning.
    EXPECT_GT(place, 40);
    EXPECT_GT(Time(), place - 0.5);
    TakeErrors();
}

struct WordsAndTimers : OwnSteps {
    // The second word has no sound and the third step no data at all; the lesson must still run
    // through all four steps.
    WordsAndTimers() :
        OwnSteps(R"([{"stepType": "RANDOM_WORDS_TEXT", "data": {"randomWordsTextPrompt": "Link each word to the one before",
                      "randomWordsTextInterval": 3.9, "randomWordsTextOptions": [
                        {"randomWordsTextOptionText": "Saxophone", "randomWordsTextOptionAudioUrl": "media/words/saxophone.mp3"},
                        {"randomWordsTextOptionText": "Silence"}]}},
                     {"stepType": "TIMER", "data": {"timerText": "Look out of the window. The story will wait.", "timerTime": 125}},
                     {"stepType": "RANDOM_WORDS_TEXT", "data": {}},
                     {"stepType": "TIMER", "data": {"timerText": "Once more", "timerTime": 60}}])") {}

    // Joins the two parts of the countdown: 02 and 05 give 125.
    int SecondsLeft() { return Text("countdown > minutes").toInt() * 60 + Text("countdown > seconds").toInt(); }
};

TEST_F(WordsAndTimers, AWordKeepsItsSecondsBehindTheMenu) {
    Open();
    EXPECT_EQ(Text("word") + Text("count"), "Saxophone1/2");
    Pictures("step-random-words");
    WaitUntil("the second word", [&] { return Text("count") == "2/2"; });
    // A word lasts 3.9 seconds and the countdown shows whole seconds rounded down: 3 at first,
    // then 2 once a second has passed. The ten seconds behind the menu must not count.
    EXPECT_EQ(SecondsLeft(), 3);
    Pass(1s);
    Press("header > menu");
    PassSeconds(10);
    Press("resume");
    EXPECT_EQ(Text("word"), "Silence");
    EXPECT_EQ(SecondsLeft(), 2);
    // The button to go on stays away until the last word has had its time, and then the word is
    // gone too.
    EXPECT_FALSE(Sees("main"));
    WaitFor("main");
    EXPECT_EQ(Text("word"), "");
}

TEST_F(WordsAndTimers, ATimerRunsOnWhileTheAppIsClosedButOnlyForItsOwnStep) {
    Open();
    PlayStep();
    EXPECT_NEAR(SecondsLeft(), 124, 1);
    EXPECT_FALSE(Sees("main") || Sees("header > back"));
    Kill();
    Pass(40s);
    Start();
    WaitFor("countdown");
    // About 124 seconds less the 40 away leave 84. The margin of 6 takes in the seconds that
    // closing and starting need.
    EXPECT_NEAR(SecondsLeft(), 80, 6);
    Pictures("step-timer");
    Press("header > menu");
    Press("restart");
    Press("Restart");
    WaitFor("word");
    PlayStep();
    EXPECT_NEAR(SecondsLeft(), 124, 1) << "a new start of the lesson is one of its timer";
    // An end time compared with this clock would add a day to the countdown. It must stay near the
    // full 125 seconds.
    SetClock(Now().addDays(-1));
    Pass(1s);
    EXPECT_NEAR(SecondsLeft(), 124, 1) << "a clock that is set back costs no day";

    Kill();
    // Longer than the 125 seconds, so the timer has run out while the app was closed and the step
    // can be left at once.
    Pass(200s);
    Start();
    WaitFor("main");
    EXPECT_EQ(SecondsLeft(), 0);
    Press("main");
    PlayStep();
    // The last timer starts with its own 60 seconds; the time that passed for the earlier one is
    // not taken from it.
    EXPECT_NEAR(SecondsLeft(), 59, 1);
    PlayToTheEnd();
    EXPECT_EQ(Stored().answers.size(), 4);
}

TEST_F(WordsAndTimers, ATimerOffersAReminderThatLastsWhileTheAppIsAway) {
    StartAsGuest();
    SetNotificationsPermission(PermissionStatus::NotRequested); // later than the page that asks, whose "Later" counts for the timer too
    // Going away and coming back lets the app notice the changed permission.
    SetPaused(true);
    SetPaused(false);
    Press("buttonSingleLesson");
    WaitFor("word");
    PlayStep();
    Press("Allow notifications");
    Press("systemAllow");
    // Counts instead of looking for one, so a reminder set twice would show.
    const auto reminders = [&] {
        return std::ranges::count(Notifications().waiting, 1001, [](const auto& waiting) { return waiting.id; });
    };
    WaitUntil("the reminder", [&] { return reminders() == 1; });
    SetPaused(true);
    EXPECT_EQ(reminders(), 1);
    // The reminder is for the time away, so it has to be gone once the app is back in front.
    SetPaused(false);
    EXPECT_EQ(reminders(), 0);
}

struct WordsAndTimersAgainstTheClock : OwnSteps {
    // The limit of 10 seconds comes before the timer's 60, so the step ends by AutoContinue with
    // its countdown unfinished.
    WordsAndTimersAgainstTheClock() :
        OwnSteps(R"([{"stepType": "TIMER", "timeLimit": 10, "timeoutBehavior": "AutoContinue", "data": {"timerTime": 60}},
                     {"stepType": "MESSAGE", "data": {"messageTitle": "The end"}}])") {}
};

TEST_F(WordsAndTimersAgainstTheClock, AStepThatWasCutShortCanBeLeftAgainAfterALookBack) {
    Open();
    PassSeconds(11);
    WaitFor("The end");
    Back();
    // The countdown never reached its end, but the step is over and must not hold the learner a
    // second time.
    Press("main");
    EXPECT_TRUE(Sees("The end"));
}

// Six steps worth one point each, so a full run scores 6 or 0. The dates include 29 February,
// which exists in 2000, and the two addresses ask for different parts.
struct DatesAndAddresses : OwnSteps {
    DatesAndAddresses() :
        OwnSteps(
            R"([{"stepType": "DATE", "maxScore": 1, "data": {"datePrompt": "Recall", "dateQuestion": "When was the first Moon landing?",
                      "dateAnswer": "1969-07-20T00:00:00.000Z", "dateMode": "MONTH_DATE_YEAR"}},
                     {"stepType": "DATE", "maxScore": 1, "data": {"dateAnswer": "2000-02-29T00:00:00.000Z", "dateMode": "MONTH_DATE"}},
                     {"stepType": "DATE", "maxScore": 1, "data": {"dateAnswer": "2000-01-12T00:00:00.000Z", "dateMode": "MONTH_DATE"}},
                     {"stepType": "ADDRESS", "maxScore": 1, "data": {"addressPrompt": "Recall", "addressQuestion": "Where does Mike live?",
                      "addressFormat": "STREET_NUMBER_STREET_NAME_CITY_US_STATE", "addressValidationMode": "FULL", "addressStreetNumber": "52",
                      "addressStreetName": "Rose Street", "addressCity": "Boulder", "addressUSState": "Colorado"}},
                     {"stepType": "ADDRESS", "maxScore": 1, "data": {"addressFormat": "CITY_US_STATE_ZIP", "addressValidationMode": "FULL",
                      "addressCity": "Springfield", "addressUSState": "Illinois", "addressZip": "62704"}},
                     {"stepType": "CATEGORISE", "maxScore": 1, "data": {"categorisePrompt": "Try it",
                      "categoriseStatement": "Turtle holds how many digits?", "categorisePositive": "Four", "categoriseNegative": "Six"}}])") {
    }

    void PlayAll(Answer answer) {
        Switch({.configurationPatch = {{"q", QJsonObject{{"d", 9}, {"m", 9}}}}});
        Open();
        for (const auto& step : own.steps) {
            // Enter fills the step in and returns the answer that the server should have, which is
            // compared below as printed JSON.
            const auto given = Enter(answer);
            Press("main");
            CloseTutorialPopups();
            EXPECT_TRUE(Sees(answer == Answer::Right ? "Well done!" : "Almost there.")) << step.Id;
            if (answer == Answer::Wrong && QList{1, 4, 6}.contains(step.Id)) Pictures(QString("step-recall-%1").arg(step.Id));
            EXPECT_EQ(records::printJson(Stored().answers[step.Id]), records::printJson(given));
            Press("statement > button");
        }
        EXPECT_EQ(Stored().score, answer == Answer::Right ? 6 : 0);
    }
};

TEST_F(DatesAndAddresses, TheServerAgreesWithRightAnswers) { PlayAll(Answer::Right); }

TEST_F(DatesAndAddresses, TheServerAgreesWithWrongAnswers) { PlayAll(Answer::Wrong); }

TEST_F(DatesAndAddresses, EachPartIsJudgedByItself) {
    Open();
    chooseFromList(*this, "month", "April");
    EXPECT_TRUE(Property("day", "selected").toBool()) << "the keys go on from the list";
    Type("year", "1969");
    // There is no day 123, so the step cannot be confirmed until the day is changed.
    Type("day", "123");
    Key(Qt::Key_Return);
    EXPECT_FALSE(CanPress("main"));
    Type("day", "31");
    // June has no 31st. The date is stored as 0001-01-01, yet the parts are marked one by one: the
    // year 1969 is right, while month and day are wrong against 20 July.
    chooseFromList(*this, "month", "June");
    Key(Qt::Key_Return);
    CloseTutorialPopups();
    EXPECT_EQ(MarkOf("month") + MarkOf("day") + MarkOf("year") + MarkOf("mark"), "wrongwrongrightwrong");
    EXPECT_EQ(Stored().answers[1], "0001-01-01");
    Press("statement > button");
    PlayStep();

    Type("day", "12"); // without a month, which the server must not read as January
    Key(Qt::Key_Return);
    // Return leads to the part that is still missing and does not confirm the step.
    EXPECT_TRUE(Property("month", "open").toBool());
    Back();
    Press("main");
    Press("Confirm");
    EXPECT_EQ(MarkOf("month") + MarkOf("day"), "wrongright");
    // The point is from the second step. A right day without its month earns none.
    EXPECT_EQ(Stored().score, 1);
    Press("statement > button");

    // Neither the small letter nor the space at the end makes the city wrong.
    Type("city", "boulder ");
    Type("streetNumber", "53");
    Press("main");
    // Cancelling leaves the step open, so the state can still be looked at. Confirming afterwards
    // marks the missing state wrong.
    Press("Cancel");
    Press("state");
    Pictures("step-address-states");
    Back();
    Press("main");
    Press("Confirm");
    EXPECT_EQ(MarkOf("city") + MarkOf("streetNumber") + MarkOf("state"), "rightwrongwrong");
    // The format of this address has no zip, so there is no input for one.
    EXPECT_FALSE(Sees("zip"));
}

struct LessonFeedback : OwnSteps {
    LessonFeedback() :
        OwnSteps(R"([{"stepType": "FEEDBACK_INPUT", "data": {"feedbackInputQuestion": "How was this lesson?"}},
                     {"stepType": "FEEDBACK_INPUT", "data": {"feedbackInputQuestion": "And the film?"}},
                     {"stepType": "FEEDBACK_INPUT", "data": {}}, {"stepType": "FEEDBACK_INPUT", "data": {}}])") {}
};

TEST_F(LessonFeedback, IsSentOnceUnlessItIsEmptyOrSkipped) {
    Open();
    Press("star#4");
    // Stars with a blank comment count as empty: the lesson goes on and the server receives
    // nothing.
    Type("comment", "  ");
    Press("main");
    EXPECT_THAT(server.SupportRequests(), IsEmpty());

    Press("star#1");
    Press("Pace");
    Pictures("step-feedback");
    Switch({.failing = {"/support"}});
    Press("main");
    // The second attempt hangs for as long as the test needs. The tap and the Return key meanwhile
    // must not send the feedback again, which the count of one request confirms.
    Switch({.slow = {"/support"}, .delay = 10min});
    Tap("Try Again");
    WaitUntilGone("GenericPopup");
    Frames(30);
    Tap("main");
    Ask("key", {}, int(Qt::Key_Return));
    Switch({});
    WaitFor("Feedback sent!");
    Press("GenericPopup > yes");
    ASSERT_EQ(server.SupportRequests().size(), 1);
    EXPECT_THAT(server.SupportRequests()[0].text.toStdString(), testing::AllOf(HasSubstr("And the film?"), HasSubstr("Pace")));

    Press("star#0");
    Switch({.failing = {"/support"}});
    Press("main");
    Switch({});
    // Skipping after a failure gives the step up, and its feedback must not arrive later.
    Press("Skip");

    Press("star#4");
    Type("comment", "Lovely");
    Press("main");
    Press("GenericPopup > yes");
    EXPECT_EQ(Stored().answers.size(), 3);
    Press("RateAppPopup > cancelButton");
    // The last step counts as answered after the rating popup is closed. Of the four steps, the
    // second and the fourth have reached the server.
    EXPECT_EQ(Stored().answers.size(), 4);
    EXPECT_EQ(server.SupportRequests().size(), 2);
}

// The two tests alone, both open.
struct TakeTwoTests : OwnContent, LessonJourney {
    TakeTwoTests() :
        OwnContent([](Modules& modules, QJsonObject& configuration) {
            // Other modules are removed and the blocks between the remaining ones lifted, so the
            // second test can be opened whatever the first one scored.
            std::erase_if(modules, [](const auto& module) { return module.second["moduleType"] != "TEST"; });
            for (auto& [id, module] : modules) module["blockedBy"] = QJsonArray();
            configuration.remove("m");
        }),
        LessonJourney(Folder()) {}

    // Gives its points.
    int Take(const QString& test, int mistakes) {
        SetFrameRate(10);
        OpenLesson(test);
        int score = 0;
        for (const auto& step : lesson->steps)
            score += *PlayStep(!step.IsInfoStep() && mistakes-- > 0 ? Answer::Wrong : Answer::Right).score;
        PlayToTheEnd();
        EXPECT_EQ(Text("score"), QString::number(score));
        return score;
    }
};

TEST_F(TakeTwoTests, TheSecondShowsHowFarTheMemoryHasCome) {
    StartAsGuest();
    const int first = Take("Starting test", 2);
    EXPECT_THAT(Texts(), IsSupersetOf({"Starting test", "minutes"}));
    Pictures("test-complete");
    Press("next");
    ReachLessonsList();

    const int all = Take("Progress test", 0);
    EXPECT_THAT(Texts(), IsSupersetOf({"Sensational!", "100%"}));
    Press("Continue");
    // The 2. makes this a floating division. A first score of 8 and a second of 10 give 2 * 2 / 8,
    // shown as 0.50.
    const auto comment = QString("that's a %1x increase").arg(2. * (all - first) / first, 0, 'f', 2);
    // The full score of the second test serves as the maximum of both, so the two tests must be
    // worth the same number of points.
    EXPECT_THAT(Texts(), IsSupersetOf<QString>({"Recall improvement", comment, QString("%1 out of %1").arg(all),
                                                QString("vs initial %1 out of %2").arg(first).arg(all)}));
    Pictures("test-comparison");
    Press("Continue");
    ReachLessonsList();
}

TEST_F(TakeTwoTests, AnEqualResultIsNoDecline) {
    StartAsGuest();
    Take("Starting test", 0);
    LeaveResult();
    Take("Progress test", 0);
    Press("Continue");
    // With equal scores there is no increase to put a number to, so the comment is left out and
    // the gauge must not take the colour of a decline.
    EXPECT_THAT(Texts(), Contains("Recall unchanged"));
    EXPECT_FALSE(Sees("recallComment"));
    EXPECT_NE(Property("recallGauge", "colorName"), "wrong");
}
}
