/*
 * Walks the developers' menu of the running app as a tester would and checks messages, labels,
 * switches, the clipboard and the server's accounts. The fixture supplies the steps the walks
 * share: signing up, entering the menu, opening a section and reading the messages that a button
 * brings. The sections work on one account, so the order matters: what one section empties, adds
 * or resets is what a later one starts from, and some effects are checked after the menu has been
 * left.
 */
#include <QJsonArray>
#include <QJsonObject>
#include "engine/files/storage.h"
#include "tests/support/journey_accounts.h"

namespace developers_menu {
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

class DevelopersMenu : public AccountJourney {
protected:
    // With the address that the configuration names, verified through the outbox.
    void SignUpAsTester(const QString& startLink = {}) {
        // The link goes into the start itself, so the app has it before anyone is signed up.
        Start(startLink);
        SetFrameRate(10);
        SignUp("tester@quorvia.example");
        VerifyAddress();
        ReachLessonsList();
    }

    // Starts from a page that shows the Profile tab and goes three pages deep, which is the depth
    // that LeaveMenu counts on.
    void OpenMenu() {
        Press("Profile");
        Press("buttonSettings");
        Press("buttonDevelopersMenu");
    }

    // Goes back a fixed three pages without looking where it is. From the menu's own page that
    // undoes OpenMenu; from inside a section it ends one page earlier, on the profile.
    void LeaveMenu() {
        for (int page = 0; page < 3; ++page) Back();
    }

    // Expects the menu's own page, so a section has to be left before the next is opened.
    // "Streaks" becomes "buttonStreaksSubmenu".
    void Open(const QString& section) { Press("button" + section + "Submenu"); }

    // For buttons that answer with one message. Where something else can come up first, such as a
    // tutorial popup, press and read separately.
    QString PressForMessage(const QString& button) {
        Press(button);
        return Message();
    }

    // For buttons that ask first. The question is read and dropped by PressForMessage, and the
    // second message, the outcome, is returned.
    QString Confirm(const QString& button) {
        PressForMessage(button);
        return Message();
    }

    QString Field(const QString& name) { return Property(name, "text").toString(); }
    QString Clipboard() { return Ask("clipboard").toString(); }
};

TEST_F(DevelopersMenu, ChangesStreakHeartsLociRoomsAndLessons) {
    SignUpAsTester();
    OpenLesson("Starting test");
    PlayToTheEnd();
    LeaveResult();
    Press("buttonMindPalaces");
    Press("The town house");
    Press("roomCard#1 > buy");
    Press("unlock");
    WaitFor("Congrats! Kitchen was unlocked");
    Back();
    // The counter to compare with at the end: 10/50 with the kitchen bought, 5/50 after all rooms
    // have been locked.
    EXPECT_TRUE(Sees("10/50"));
    OpenMenu();
    Pictures("developers-menu");

    Open("Consumable");
    Press("buttonHeartsDeductOne");
    // Tutorial popups can lie over the message here, which is why this press does not use
    // PressForMessage.
    CloseTutorialPopups();
    EXPECT_EQ(Message(), "1 Heart Deducted");
    EXPECT_EQ(PressForMessage("buttonHeartsDeductAll"), "All Hearts Deducted");
    EXPECT_EQ(PressForMessage("buttonLociDeductAll"), "All Loci Deducted");
    EXPECT_EQ(PressForMessage("buttonLociSpentReset"), "Loci Spent Reset");
    // The presses above have brought hearts, loci and spent loci to nothing, so a second press has
    // nothing to change and must stay silent.
    for (auto nothingLeft : {"buttonHeartsDeductOne", "buttonLociDeductAll", "buttonLociSpentReset"}) {
        Press(nothingLeft);
        EXPECT_FALSE(Sees("GenericPopup")) << nothingLeft;
    }
    // Also prepares the last check of this test, which expects 5 hearts.
    EXPECT_EQ(PressForMessage("buttonHeartsRestoreAll"), "Max Hearts Set");
    Back();

    Open("Streaks");
    EXPECT_EQ(Confirm("buttonReset"), "Streak Data Reset");
    EXPECT_TRUE(Sees("No Streak :("));
    EXPECT_EQ(PressForMessage("buttonExtend"), "Streak Extended");
    // Once extended, the streak cannot be extended again straight away.
    EXPECT_FALSE(Property("buttonExtend", "interactable").toBool());
    // Two days and a minute on from 14 March give "Mar 16" and "(+48h +1m)". The minutes of the
    // hour are left open in the pattern because the clock runs on during the test. Two days
    // without practice also turn the lost switch on.
    for (auto shift : {"buttonAdd24Hours", "buttonAdd24Hours", "buttonAdd1Min"}) Press(shift);
    EXPECT_THAT(Text("textTimeline").toStdString(), testing::MatchesRegex(R"(Mar 16 09:.. \(\+48h \+1m\))"));
    EXPECT_TRUE(Property("toggleIsLost", "on").toBool());
    Back();
    Open("Consumable");
    // The repair costs loci. With none it must fail, and with the 10 added afterwards it must
    // succeed and show up in the outlays.
    PressForMessage("buttonLociDeductAll");
    Back();
    Open("Streaks");
    EXPECT_EQ(Confirm("buttonRepair"), "Repair Failed");
    Back();
    Open("Consumable");
    EXPECT_EQ(PressForMessage("buttonLociAdd10"), "10 Loci Added");
    Back();
    Open("Streaks");
    EXPECT_EQ(Confirm("buttonRepair"), "Streak Repaired");
    EXPECT_NE(Text("textRepairsOutlays"), "0");
    Pictures("developers-streaks");
    for (int day = 0; day < 3; ++day) Press("buttonAdd24Hours");
    // The drag begins on the button and moves 900 up, which scrolls the entries into view for the
    // picture.
    Drag("buttonLose", {0, -900});
    Pictures("developers-streak-entries");
    EXPECT_EQ(Confirm("buttonLose"), "Streak Lost");
    EXPECT_EQ(Text("textStreaksLost"), "1");
    Back();

    Open("Lessons");
    // The same button is tried three ways: the question dismissed, confirmed while offline,
    // confirmed while online. The successful one has to come last, since the "0 / " on the profile
    // depends on it.
    Press("buttonResetLessonsData");
    Back();
    EXPECT_FALSE(Sees("GenericPopup")) << "only Yes deletes";
    SetOnline(false);
    EXPECT_EQ(Confirm("buttonResetLessonsData"), "Error");
    SetOnline(true);
    EXPECT_EQ(Confirm("buttonResetLessonsData"), "Lessons Data Removed");
    Back();
    Open("Transfer");
    EXPECT_EQ(Confirm("buttonDeleteAll"), "Say hello to the world!");
    Back();

    Open("Palaces");
    EXPECT_EQ(PressForMessage("togglePalacesCache"), "Cache Cleaned");
    Back();
    // Opening the section again sets the switch from the stored value. That must not count as a
    // press, or the cache would be cleaned and the message shown anew.
    Open("Palaces");
    EXPECT_FALSE(Sees("GenericPopup")) << "setting the switch is no change";
    EXPECT_FALSE(Property("togglePalacesCache", "on").toBool());
    Pictures("developers-palaces");
    EXPECT_EQ(PressForMessage("buttonRoomsUnlockedLockAll"), "All Rooms Locked");
    // Called from inside the Palaces section, so three pages back end on the profile, where the
    // lessons label stands.
    LeaveMenu();
    EXPECT_TRUE(Text("labelStatisticProgressLessons").startsWith("0 / "));
    Press("buttonMindPalaces");
    WaitFor("5/50");
    EXPECT_EQ(Text("heartsCounter"), "5");
}

TEST_F(DevelopersMenu, ShowsLogsLinksAndIdsButNoSecret) {
    // Both the token and the old log are put in place before the start. The token must be missing
    // from the copied configuration, while the tester's address must be in it.
    Switch({.configurationPatch = {{"f", QJsonObject{{"v", "the-video-token"}}}}});
    Storage::Write(dataFolder + "/Logs/12.31.2024 23.00.00.log", "<b>last year</b>\n");
    SignUpAsTester("quorvia://open/<b>");
    OpenMenu();

    Open("Configuration");
    EXPECT_EQ(Text("textCreationDate"), "01 January 2025 00:00:00");
    Pictures("developers-configuration");
    PressForMessage("buttonCopy");
    EXPECT_THAT(Clipboard().toStdString(), testing::AllOf(HasSubstr("tester@quorvia.example"), Not(HasSubstr("the-video-token"))));
    Back();
    Open("Firebase");
    EXPECT_TRUE(Property("fieldAccessToken", "masked").toBool());
    PressForMessage("buttonCopyFID");
    EXPECT_EQ(Clipboard(), server.Accounts().first().id);
    Back();
    Open("Analytics");
    Pictures("developers-analytics");
    PressForMessage("buttonCopyCID");
    // There is no attribution ID to copy, so the clipboard must still hold the customer ID from
    // the press before. Swapping the two presses would make the check pointless.
    PressForMessage("buttonCopyAttributionID");
    EXPECT_EQ(Clipboard(), server.Accounts().first().customerId) << "what is unknown is not copied";
    EXPECT_EQ(Field("fieldAttributionID"), "Unknown");
    Back();
    Open("Notifications");
    EXPECT_TRUE(Sees("Authorization Status: Denied"));
    // After a denial there is no button to ask again. The next test starts from a permission not
    // yet requested to reach that button.
    EXPECT_FALSE(Sees("buttonRequestAuthorization"));
    Pictures("developers-notifications");
    Back();

    Open("RateApp");
    Press("buttonTrigger");
    Press("ReviewPanel > buttonFinish");
    Pass(15s);
    Press("RateAppSuccessPopup > closeButton");
    EXPECT_THAT(Text("labelRatedAt").toStdString(), testing::EndsWith(" 14.03.2025"));
    Pictures("developers-rate-app");
    PressForMessage("buttonReset");
    // Cancelling the popup must not count as a rating, so the label stays as the reset left it.
    Press("buttonTriggerPopup");
    Press("RateAppPopup > cancelButton");
    EXPECT_EQ(Text("labelRatedAt"), "Rated at: Not Rated");
    Back();

    Open("Vibrations");
    Ask("vibrations");
    Press("buttonVibrateAndroidPattern");
    // The trailing comma makes this no valid pattern; it must add nothing to the list compared
    // below.
    Type("inputAndroidPattern", "0, 10,");
    Press("buttonVibrateAndroidPattern");
    Type("inputAndroidPattern", "0, 500, 500");
    Type("inputAndroidRepeat", "1");
    Press("buttonVibrateAndroidPattern");
    Pass(1s);
    Press("buttonCancelAndroid");
    // The repeating pattern would show itself again in these seconds if the cancel had not worked,
    // and the last entry would not be the empty one.
    Pass(5s);
    auto vibrations = Ask("vibrations").toVariant().toStringList();
    EXPECT_EQ(vibrations.takeLast(), "");
    // Repeats are folded into one entry. "0, 500, 500" with repeat 1 runs once as "0 0 500 500"
    // and then goes on from index 1 as "500 500".
    vibrations.removeDuplicates();
    EXPECT_THAT(vibrations, ElementsAre("0 0 1000 1000 1000 1000", "0 0 500 500", "500 500"));
    Pictures("developers-vibrations");
    Press("back");

    Open("DeepLinks");
    EXPECT_EQ(Text("textAppEnterLink"), "quorvia://open/%3Cb%3E");
    EXPECT_FALSE(Property("buttonActivate", "interactable").toBool());
    // "lesson/7" is completed with the app's scheme and listed; "no link [" cannot be made into a
    // link and leaves no entry.
    for (auto link : {"lesson/7", "no link ["}) {
        Type("inputLink", link);
        Press("buttonActivate");
    }
    EXPECT_THAT(Texts("containerItems"), ElementsAre("quorvia://lesson/7"));
    Pictures("developers-links");
    Press("back");

    Open("LogsHistory");
    Pictures("developers-logs");
    // The year in a log's name picks the log buttons out of the other texts. Two remain, the
    // newest first: one from this run and the one written before the start.
    const auto logs = Texts("containerLogButtons").filter(".20");
    ASSERT_EQ(logs.size(), 2);
    EXPECT_EQ(logs.last(), "12.31.2024 23.00.00");
    Press(logs.last());
    // The tags must be seen as written, not taken as formatting.
    EXPECT_TRUE(Sees("<b>last year</b>"));
    Back();
    Press(logs.first());
    // The log is open while its file grows, and the page must pick up the new line by itself.
    Storage::Append(dataFolder + "/Logs/" + logs.first() + ".log", "just written\n");
    Pass(1s);
    WaitFor("just written");
    Pictures("developers-log");
    Back();
    Press("buttonDelete");
    // Back answers the question with no, which has a message of its own and leaves the logs for
    // the confirmed deletion.
    Back();
    EXPECT_EQ(Message(), "What a great person!");
    EXPECT_EQ(Confirm("buttonDelete"), "You're a monster!");
    EXPECT_TRUE(Sees("noLogsMessage"));
    Back();

    Press("toggleFPSCounter");
    EXPECT_TRUE(Sees("FPSCounter"));
    Press("toggleFPSCounter");
    EXPECT_EQ(PressForMessage("buttonDeviceInfo"), "Device Info");
    // Comes last because the restart notice cannot be dismissed: Back leaves it standing.
    EXPECT_EQ(PressForMessage("buttonResetQuiz"), "Quiz Reset");
    WaitFor("Restart the App");
    Back();
    EXPECT_TRUE(Sees("Restart the App"));
}

TEST_F(DevelopersMenu, OpensLockedLessonsAsksForThePermissionAndBringsTheFirstRunBack) {
    Switch({.configurationPatch = {
                {"o", QJsonObject{{"e", true}, {"s", QJsonArray{QJsonObject{{"u", QJsonArray{QJsonObject{{"l", "Go"}}}}}}}}}}});
    SetNotificationsPermission(PermissionStatus::NotRequested);
    Start();
    SetFrameRate(10);
    Press("Go");
    SignUp("tester@quorvia.example");
    // Putting the request off keeps the permission unrequested, which the first message in the
    // Notifications section needs.
    Press("NotificationsRequestScreen > later");
    VerifyAddress();
    ReachLessonsList();
    OpenMenu();

    Open("Notifications");
    Press("buttonCopyNotificationsToken");
    EXPECT_TRUE(Sees("Notifications authorization not requested yet. Token unknown."));
    Message();
    Press("buttonRequestAuthorization");
    Press("systemAllow");
    WaitFor("Authorization Status: Authorized");
    PressForMessage("buttonCopyNotificationsToken");
    EXPECT_FALSE(Clipboard().isEmpty());
    EXPECT_EQ(Clipboard(), Field("fieldNotificationsToken"));
    Back();

    Open("Palaces");
    EXPECT_EQ(PressForMessage("buttonCleanNotes"), "Notes Cleaned");
    // Either answer is allowed, but it must fit what happened. It is kept in a variable so that
    // the opened addresses are looked up after the press.
    const auto answer = PressForMessage("buttonResetNotesTutorial");
    EXPECT_EQ(answer, OpenedUrls().isEmpty() ? "Tutorials Reset" : "You've been flumbolted");
    Back();
    // Leaving and reopening the section shows that the choice was stored and not just drawn.
    // Palaces and Transfer use the same toggle name, and Transfer must still be off after the one
    // in Palaces was switched on.
    for (auto [section, toggle] :
         {std::pair("Palaces", "toggleDevMode"), {"Transfer", "toggleDevMode"}, {"Lessons", "toggleOrderDevMode"}}) {
        Open(section);
        EXPECT_FALSE(Property(toggle, "on").toBool()) << section;
        Press(toggle);
        Back();
        Open(section);
        EXPECT_TRUE(Property(toggle, "on").toBool()) << section;
        Back();
    }
    EXPECT_EQ(PressForMessage("buttonResetTutorials"), "User Tutorials Reset");
    Press("buttonResetOnboarding");
    // Cancel puts off the restart, so the onboarding is not seen until the test restarts the app
    // itself.
    EXPECT_EQ(Message("Cancel"), "Onboarding Reset");
    Back();
    Back();
    Press("Lessons");
    // The order switch set above is what opens this locked lesson.
    OpenLesson("Link two things");
    Press("menu");
    Press("Exit lesson");
    // The question on leaving does not come in every case, so it is answered if it is there.
    if (Sees("GenericPopup")) Press("Exit");
    ReachLessonsList();
    LogOut();
    Restart();
    WaitFor("AppOnboardingScreen");
}
}
