/*
 * Plays short lessons on one or two simulated devices that share an account, and breaks things at
 * the worst moment: lost replies, killed processes, signals, long pauses. Phone wraps one device,
 * and splits a lesson into Answer and Finish so that trouble can be set up between the two. The
 * tests then compare loci and streak, mostly after a restart, to see that a lesson is neither lost
 * nor paid twice.
 */
#include <QJsonObject>
#include <csignal>
#include "tests/support/journey_rough_life.h"
#include "tests/support/own_content.h"
#include "tests/support/patience.h"

namespace {
using namespace std::chrono_literals;

const QString nextStep = "/curriculum/lesson/get-next-step";

class Phone : public Journey {
public:
    using Journey::Journey;

    void Open() {
        // For a device that already has its data; the frame rate is set anew after each start.
        Start();
        SetFrameRate(10);
        ReachLessonsList();
    }

    // Up to the last touch.
    void Answer(int lesson, const QString& option = "Right") {
        Press(QString("Short %1").arg(lesson));
        // A lesson that was left halfway offers to resume, and its options come after that.
        if (Sees("resumeButton")) Press("resumeButton");
        Press(option);
        Press("main");
    }

    void Finish() { Press("statement > button"); }

    // Loci and streak.
    QString Earned() { return Text("lociCounter") + ' ' + Texts("streakCounter").first(); }

private:
    // GoogleTest leaves this pure virtual; without a body no Phone could be created as a plain
    // object for the second device.
    void TestBody() override {}
};

// A guest without loci, for whom a short lesson brings a hundred and a streak day one.
class NothingLost : OneModuleContent, public Phone {
protected:
    NothingLost() : OneModuleContent(RoughLife::ShortLessons()), Phone(Folder()) {
        SetNetwork({});
        StartAsGuest();
        SetFrameRate(10);
    }

    // Switches go through here and not straight to Switch, since the patch has to be part of each
    // set; whatever patch the caller passes is overwritten.
    void SetNetwork(backend::Switches switches) {
        const QJsonObject week{{"a", 1}, {"b", 1}, {"c", 1}};
        switches.configurationPatch = {{"q", QJsonObject{{"l", 0}}}, {"k", QJsonObject{{"b", QJsonObject{{"a", week}}}}}};
        Switch(switches);
    }

    // The answer still goes through undisturbed, so the trouble hits the closing request. The
    // network is whole again once the app has offered the exit.
    void FinishWithTrouble(const backend::Switches& trouble) {
        Answer(1);
        SetNetwork(trouble);
        Finish();
        WaitFor("Exit Lesson");
        SetNetwork({});
    }

    void PlayElsewhere(int lesson) {
        Phone other(SecondDeviceOf{*this});
        other.Open();
        other.Answer(lesson);
        other.Finish();
        // GoogleTest calls TearDown just for the fixture of the running test, so a device made by
        // hand needs it here.
        other.TearDown();
    }
};

TEST_F(NothingLost, ALessonWhoseClosingReplyNeverCameIsPaidOnLeavingIt) {
    FinishWithTrouble({.lostReplies = {nextStep}});
    Press("Exit Lesson");
    ReachLessonsList();
    // 100 for the lesson and 1 for the streak day make 101, with a streak of 1.
    EXPECT_EQ(Earned(), "101 1");
    Kill();
    Open();
    EXPECT_EQ(Earned(), "101 1");
}

TEST_F(NothingLost, AfterAKillItIsPaidOnceAndForItsOwnDay) {
    FinishWithTrouble({.lostReplies = {nextStep}});
    // The first start shows that the lesson is paid, the second that it is not paid again, which
    // would give more than 101. By then 24 hours have passed; had the lesson been booked on the
    // day of a restart, the next one could fall on the same day and the streak would stay at 1.
    for (int start = 0; start < 2; ++start) {
        Kill();
        Pass(12h);
        Open();
        EXPECT_EQ(Earned(), "101 1");
    }
    Answer(2);
    Finish();
    WaitFor("2 Day Streak!");
}

TEST_F(NothingLost, ALessonThatDidNotCloseHereIsPaidOnlyWhereItDoes) {
    // Offline means that the request itself fails, so unlike with a lost reply the server has
    // closed nothing and there is nothing to pay yet.
    FinishWithTrouble({.offline = {nextStep}});
    Kill();
    Open();
    EXPECT_EQ(Earned(), "0 0");
    Kill();
    Pass(1h);
    PlayElsewhere(1);
    Open();
    EXPECT_EQ(Earned(), "101 1");
}

TEST_F(NothingLost, TwoDevicesOnTheSameLastStepArePaidOnce) {
    Answer(1);
    // The other device closes the lesson while this one still stands before its last touch.
    PlayElsewhere(1);
    Finish();
    WaitFor("Short 1 results");
    Quit();
    Open();
    EXPECT_EQ(Earned(), "101 1");
}

// Built on Phone directly, without the short lessons and the configuration patch of NothingLost.
struct TwoDevicesInFront : Phone {
    TwoDevicesInFront() {
        StartAsGuest();
        SetFrameRate(10);
    }
};

TEST_F(TwoDevicesInFront, SeeWhatTheOtherBuysWritesAndIsCalled) {
    TownHouseWalk(*this).OpenItsPage();
    // The question whether to buy stays open here while the other device buys the same room.
    Press("roomCard#1 > buy");

    Phone other(SecondDeviceOf{*this});
    other.Open();
    TownHouseWalk(other).OpenItsPage();
    other.Press("roomCard#1 > buy");
    other.Press("unlock");
    other.WaitFor("Congrats! Kitchen was unlocked");
    other.Back();
    other.Press("roomCard#1 > details");
    other.Type("locus#0 > note", "a heron");
    other.Back();

    // Time for this device to learn of the purchase; the open question has to go then.
    Pass(30s);
    Settle();
    EXPECT_FALSE(Sees("unlock")) << "it would cost as much again";
    EXPECT_EQ(Text("lociCounter"), "5");
    EXPECT_TRUE(Sees("10/50"));
    Press("roomCard#1 > details");
    EXPECT_EQ(Property("locus#0 > note", "text"), "a heron");

    // Now the other way round: this device writes and the second one has to notice.
    Type("locus#0 > note", "an owl");
    Back();
    other.Press("roomCard#1 > details");
    other.Pass(30s);
    other.Settle();
    EXPECT_EQ(other.Property("locus#0 > note", "text"), "an owl");

    Press("buttonProfile");
    other.Press("buttonProfile");
    other.Press("buttonSettings");
    other.Press("buttonChangeName");
    other.Type("inputFieldName", "Grace");
    other.Press("buttonSave");
    Pass(30s);
    Settle();
    EXPECT_EQ(Text("labelProfileName"), "Grace");
    other.TearDown();
}

TEST_F(NothingLost, ToADeviceThatIsMerelyOpenWhileItsHeartGrowsBack) {
    Answer(1, "Wrong");
    Press("Got it");
    Quit();
    Open();
    PlayElsewhere(1);
    // The heart that grows back is a change made on this device, which has not seen the other's
    // lesson; saving it must not overwrite the 101.
    Pass(1h);
    Quit();
    Open();
    EXPECT_EQ(Earned(), "101 1");
}

TEST_F(NothingLost, ToADeviceThatReturnsFromTheBackground) {
    Answer(1);
    Finish();
    Quit();
    Open();
    SetPaused(true);
    // Lesson 1 is on day 0, lesson 2 elsewhere on day 1, the return on day 2. By its own data this
    // device missed a day; with the other's the streak of 2 still stands, and lesson 3 makes it 3.
    Pass(24h);
    PlayElsewhere(2);
    Pass(24h);

    SetNetwork({.offline = {"/documents"}});
    SetPaused(false);
    Settle();
    EXPECT_FALSE(Sees("StreakLostPopup")) << "it cannot know";
    SetNetwork({});
    Pass(30s);
    Settle();
    EXPECT_FALSE(Sees("StreakLostPopup"));
    EXPECT_EQ(Earned(), "202 2");
    Answer(3);
    Finish();
    WaitFor("3 Day Streak!");
}

TEST_F(NothingLost, ToCtrlCASigtermOrAClosedTerminal) {
    // A child process inherits ignored signals, so the app that is already running is closed and
    // the loop starts new ones after the reset.
    Quit();
    std::signal(SIGHUP, SIG_DFL); // tests that run under nohup ignore it, and so would the app
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) {
        Open();
        const auto before = server.Accounts().first().document;
        // The wrong answer costs a heart, a change that has to reach the server before the process
        // ends.
        Answer(1, "Wrong");
        Quit(signal);
        EXPECT_NE(server.Accounts().first().document, before) << "the heart is saved";
    }
}

TEST_F(NothingLost, ToASecondCopyOnTheSameData) {
    QProcess second;
    second.setProcessEnvironment(environment);
    second.start(QUORVIA_DRIVEN_APP, QStringList());
    second.closeWriteChannel();
    // Asserted, because an exit code means nothing while the process is still running.
    ASSERT_TRUE(second.waitForFinished(patienceMs));
    EXPECT_EQ(second.exitCode(), EXIT_SUCCESS) << second.readAllStandardError().toStdString();
    EXPECT_TRUE(Sees("Short 1"));
}
}
