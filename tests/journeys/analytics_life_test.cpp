/*
 * Journeys through the running app are compared with the calls to its analytics, attribution,
 * social and crash services, which it records in its data folder. Two helpers play a lesson and a
 * palace room and return the events that these should leave, so an expected list is put together
 * along the journey. The recorded calls are narrowed to one service by their prefix and mostly
 * matched in full and in order, so a surplus event fails a test just as a missing one does. Taking
 * the calls also removes them, so each take covers the stretch since the one before.
 */
#include <QCryptographicHash>
#include <QJsonDocument>
#include <QRegularExpression>
#include "records/enum_names.h"
#include "tests/support/journey_accounts.h"
#include "tests/support/journey_palace_step.h"
#include "tests/support/offers.h"
#include "tests/support/recorded_calls.h"

namespace analytics_life {
using testing::Contains;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::Not;

class AnalyticsLife : public AccountJourney {
protected:
    // The starting test with a mistake in its first question, and the events that this should leave.
    QStringList PlayWithAMistake() {
        OpenLesson("Starting test");
        const QString id = "lesson_id=" + QString::number(lesson->info.Id), module = "module_id=" + QString::number(lesson->info.ModuleId);
        // These stand ahead of the loop because the events of the lesson and its module come
        // before those of the first step.
        QStringList events{"lesson_start " + id, "lesson_first_start " + id, "module_first_start " + module};
        bool hasErred = false;
        for (const auto& step : lesson->steps) {
            const QString where = QString("%1 step_id=%2 step_type=%3").arg(id).arg(step.Id).arg(TypeOf(step));
            // The exchange runs only for a question of this type, as && stops before it otherwise.
            // The first such question finds false, errs and leaves true behind; a second one finds
            // true and is answered rightly.
            const bool errs = TypeOf(step) == "multiple_choice_text" && !std::exchange(hasErred, true);
            events << "lesson_step_start " + where;
            // The mistake belongs between the start and the completion of its step, since a wrong
            // answer still completes the step.
            if (errs) events << "lesson_mistake " + where;
            events << "lesson_step_complete " + where;
            PlayStep(errs ? Answer::Wrong : Answer::Right);
            CloseTutorialPopups();
        }
        // Without a question of this type in the lesson no mistake would be made, and the lists
        // could agree without testing one.
        EXPECT_TRUE(hasErred);
        PlayToTheEnd();
        LeaveResult();
        // The streak is expected before the completions, although it is the finished lesson that
        // extends it.
        return events << "streak_extend streak_day=1"
                      << "lesson_complete " + id << "lesson_first_complete " + id << "module_first_complete " + module;
    }

    // The first room of the town house, with one mistake, and the events that this should leave.
    QStringList RecallWithAMistake() {
        TownHouseWalk walk(*this);
        walk.Enter();
        walk.WalkInto("cloakroom");
        Press("recreate");
        walk.WaitForTheControls();
        // This is the placement that palace_recreate_mistake in the list below stands for; Recall
        // then plays the room to its end.
        walk.Place(1, "Penguin");
        walk.ClosePopups();
        walk.Recall("cloakroom");
        WaitFor("MemoryPalaceTransferRewardPopup");
        walk.ClosePopups();
        WaitFor("MemoryPalaceTransferNextRoomPopup");
        Back();
        walk.WaitForTheControls();
        Press("MindPalaceHUD > menu");
        Press("Exit palace");
        WaitFor("MemoryPalacesScreen");
        declineOffers(*this);
        // Each part begins with a space, so that it can be joined directly to the name of an
        // event.
        const QString palace = " palace_id=the_town_house", recall = palace + " palace_mode=singleroom room_id=cloakroom";
        const QString transfer = palace + " room_id=cloakroom transfer_milestone=d0";
        // The order runs along the rows, not down the columns: the transfer starts after the
        // recreation has started, and completes after it has completed.
        return {"palace_enter_intent" + palace,       "palace_enter" + palace,
                "palace_recreate_start" + recall,     "transfer_first_start" + transfer,
                "palace_recreate_mistake" + recall,   "palace_recreate_complete" + recall,
                "transfer_first_complete" + transfer, "palace_exit" + palace};
    }

    // Those of the product analytics since the last time, without the screens.
    QStringList TakeEvents() {
        // The app is still running and recording here, so it is paused while its calls are taken.
        // After Quit() the tests take them without a pause.
        SetPaused(true);
        auto events = after("product event", takeCalls(dataFolder));
        SetPaused(false);
        // app_open goes as well, because a pause and its end can add one that has nothing to do
        // with the journey.
        events.removeIf([](const QString& event) { return event.startsWith("screen_view") || event == "app_open"; });
        return events;
    }

    // The events write the type in lower case, as in step_type=message.
    static QString TypeOf(const records::LessonStep& step) { return records::nameOf(step.StepType).toLower(); }
};

TEST_F(AnalyticsLife, LeavesExactlyItsEventsInTheirOrder) {
    Start();
    SetFrameRate(10);
    SignUp("ada@example.org");
    ReachLessonsList();
    QStringList expected{"first_start", "app_open", "login_screen_shown", "sign_up method=email", "login method=email"};
    expected += PlayWithAMistake();
    expected += RecallWithAMistake();
    // This pause has two uses: the record can be read while the app is still, and the return from
    // it accounts for the second app_open expected below.
    SetPaused(true);
    EXPECT_THAT(Storage::Read(dataFolder + '/' + Recorder::FileName).value().toStdString(), Not(testing::HasSubstr("ada@")));
    SetPaused(false);
    LogOut();
    Quit();
    expected += {"app_open", "logout", "login_screen_shown"};

    const auto calls = takeCalls(dataFolder);
    auto events = after("product event", calls);
    EXPECT_THAT(events, Contains("screen_view screen_name=SignUpScreen screen_class=SignUpScreen"));
    // Only the screens are dropped here. Both app_open events stay, since their places in the
    // order are part of what is tested.
    events.removeIf([](const QString& event) { return event.startsWith("screen_view"); });
    EXPECT_THAT(events, ElementsAreArray(expected));
    EXPECT_THAT(after("product property", calls), ElementsAre("streak_day 1"));
    EXPECT_THAT(after("attribution event", calls), ElementsAre("af_complete_registration"));
    // The address may reach the attribution service only as the hexadecimal text of its SHA-256
    // hash, which complements the check above that the plain one is not in the record.
    EXPECT_THAT(after("attribution emails", calls),
                ElementsAre(QString(QCryptographicHash::hash("ada@example.org", QCryptographicHash::Sha256).toHex())));
    // One activation is for the start and one for the return from the pause.
    EXPECT_EQ(calls.count("social activate"), 2);

    Start();
    Press("Play as a guest");
    ReachLessonsList();
    Quit();
    const auto second = takeCalls(dataFolder);
    // The data folder is the same as before, so this start is not the first one and must not claim
    // to be.
    EXPECT_THAT(after("product event", second), testing::AllOf(Not(Contains("first_start")), Contains("login method=guest")));
    EXPECT_THAT(after("attribution emails", second), ElementsAre("")) << "a guest has no address";
}

TEST_F(AnalyticsLife, OfADeveloperWhoOptsOutIsSilentFromLogInToLogOut) {
    Start();
    SetFrameRate(10);
    SignUp("developer@quorvia.example");
    VerifyAddress();
    Quit();
    EXPECT_THAT(takeCalls(dataFolder), Contains("product collection false")) << "from the moment that the address is verified";

    Start();
    SetFrameRate(10);
    ReachLessonsList();
    PlayWithAMistake();
    RecallWithAMistake();
    // Coming back from a pause leaves an app_open in the first test; here it must leave nothing
    // between the two switches of the collection.
    SetPaused(true);
    SetPaused(false);
    LogOut();
    Quit();
    const auto calls = takeCalls(dataFolder);
    const auto from = calls.indexOf("product collection false"), to = calls.lastIndexOf("product collection true");
    // indexOf and lastIndexOf give -1 for a call that is not there, and the slice below would then
    // be meaningless, so the test has to stop here.
    ASSERT_TRUE(0 < from && from < to);
    // The slice leaves out both switches: with from at 3 and to at 10 it takes the six calls 4 to
    // 9. As the match is exact, one event of the lesson or the palace in between would fail it.
    EXPECT_THAT(calls.mid(from + 1, to - from - 1),
                ElementsAre("attribution collection false", "product reset", "social advertiser_tracking true", "social advertiser_id true",
                            "social collection true", "crashes collection true"));
    // The collection has to be on again before the login screen appears, or that screen's event
    // would be lost.
    EXPECT_THAT(calls.mid(to), Contains("product event login_screen_shown"));
}

TEST_F(AnalyticsLife, TheFirstRunTellsEveryPageAndTheRequestForReminders) {
    const auto patch =
        R"({"o": {"e": true}, "u": {"e": true}, "b": {"a": 1, "s": [{"t": 1}, {"t": 10, "to": [{"b": "Auto"}]}, {"t": 1}]}})";
    Switch({.configurationPatch = QJsonDocument::fromJson(patch).object()});
    SetNotificationsPermission(PermissionStatus::NotRequested);
    Start();
    SetFrameRate(10);
    WaitFor("AppOnboardingScreen");
    // Ask sends the keys without waiting for the slide to end, yet the list below wants an ao_step
    // event for all four pages.
    for (int page = 0; page < 4; ++page) Ask("key", {}, int(Qt::Key_Return)); // faster than the pages slide
    WaitFor("QuizScreen");
    for (int step = 0; step < 3; ++step) Key(Qt::Key_Return);
    Press("Play as a guest");
    Press("NotificationsRequestScreen > later");
    Press("Show me");
    Press("Next");
    // The step back shows a page again, but the list below holds each gt_step once, so a repeated
    // visit must not be told.
    Press("back");
    for (int page = 0; page < 3; ++page) Press("Next");
    Press("Start with a lesson");
    ReachLessonsList();
    // The closing of the request is told late: nt_screen_closed follows gt_start and gt_step_1,
    // while nt_screen_dismiss precedes them.
    EXPECT_EQ(TakeEvents().join(", "),
              "first_start, ao_start, ao_step_1, ao_step_2, ao_step_3, ao_step_4, ao_complete, "
              "quiz_step_1, quiz_theme_select_shown, quiz_step_3, quiz_complete, login_screen_shown, sign_up method=guest, "
              "login method=guest, nt_start, nt_screen_shown, nt_screen_dismiss, "
              "gt_start, gt_step_1, nt_screen_closed, gt_step_2, gt_step_3, gt_step_4, gt_step_5, gt_complete");

    Quit();
    // The result is dropped on purpose, so that the second list begins with the next start.
    takeCalls(dataFolder);
    Start();
    SetFrameRate(10);
    // "Later" decided nothing, so the request appears again and can now be allowed.
    Press("NotificationsRequestScreen > allow");
    Press("systemAllow");
    ReachLessonsList();
    LogOut();
    // The lookahead keeps the events that do not begin with sign_up. A guest who logs out loses
    // the account, hence account_delete before logout.
    EXPECT_EQ(TakeEvents().filter(QRegularExpression("^(?!sign_up)")).join(", "),
              "login method=guest, nt_start, nt_screen_shown, nt_screen_allow, nt_request, nt_allow, nt_complete, nt_screen_closed, "
              "account_delete, logout, login_screen_shown");
}

TEST_F(AnalyticsLife, ThePalaceIntroductionHasItsTwins) {
    StartAsGuest();
    SetFrameRate(15);
    // This throws away the events of the start, so that the lesson's own come first.
    TakeEvents();
    OpenLesson("First palace");
    PlayToTheEnd();
    LeaveResult();
    const auto events = TakeEvents();
    EXPECT_THAT(
        events.filter("mpi_"),
        ElementsAre(
            "mpi_lesson_start", "mpi_lesson_first_start", "mpi_lesson_step_1_start step_id=80101 step_type=message",
            "mpi_lesson_step_1_complete step_id=80101 step_type=message", "mpi_lesson_step_2_start step_id=80102 step_type=memory_palace",
            "mpi_palace_enter_intent", "mpi_palace_enter", "mpi_palace_recreate_start", "mpi_palace_recreate_complete", "mpi_palace_exit",
            "mpi_lesson_step_2_complete step_id=80102 step_type=memory_palace", "mpi_lesson_step_3_start step_id=80103 step_type=message",
            "mpi_lesson_step_3_complete step_id=80103 step_type=message", "mpi_lesson_complete", "mpi_lesson_first_complete"));
    // indexOf compares whole strings, so mpi_palace_enter_intent is not mistaken for it. If the
    // twin were absent, -1 + 1 would pick the first event, and value() gives an empty string
    // beyond the end instead of failing.
    EXPECT_EQ(events.value(events.indexOf("mpi_palace_enter") + 1), "palace_enter palace_id=the_town_house") << "the twin comes first";
}

TEST_F(AnalyticsLife, AnIntroductionThatIsLeftTellsOfItsResumeMistakeAndRestart) {
    StartAsGuest();
    SetFrameRate(15);
    OpenLesson("Think in pictures");
    PlayUpTo(3);
    // The patch comes after two steps have been played and is followed by a restart, so the lesson
    // is an introduction only from its resume on.
    Switch({.configurationPatch = {{"m", QJsonObject{{"i", QJsonObject{{"m", 1}}}}}}}); // a module without a palace stands in
    const QString third = "step_id=10103 step_type=multiple_choice_text", first = "step_id=10101 step_type=message";
    Restart();
    WaitFor("LessonResumePopup");
    TakeEvents();
    Press("resumeButton");
    WaitFor("header > steps");
    PlayStep(Answer::Wrong);
    // The twins of the resume and of the step's start come together ahead of both originals, while
    // the mistake's twin directly precedes its own. The twins carry no lesson_id. What follows the
    // mistake is cut off by mid.
    EXPECT_THAT(TakeEvents().mid(0, 6), ElementsAre("mpi_lesson_resume", "mpi_lesson_step_3_start " + third, "lesson_resume lesson_id=101",
                                                    "lesson_step_start lesson_id=101 " + third, "mpi_lesson_mistake " + third,
                                                    "lesson_mistake lesson_id=101 " + third));
    CloseTutorialPopups();
    Press("header > menu");
    Press("Restart lesson");
    Press("Restart");
    WaitFor("Step 1/9");
    // A restart tells of the first step again but not of another lesson_start.
    EXPECT_THAT(TakeEvents(), ElementsAre("mpi_lesson_restart", "mpi_lesson_step_1_start " + first, "lesson_restart lesson_id=101",
                                          "lesson_step_start lesson_id=101 " + first));
}

TEST_F(AnalyticsLife, AStartOnTheAppsOwnConfigurationIsReportedAsAnError) {
    // With the configuration out of reach the app must still get to its first screen, and the
    // failure shows only in the crash reports.
    Switch({.offline = {"/configuration"}});
    Start();
    WaitFor("AppOnboardingScreen");
    Quit();
    EXPECT_THAT(takeCalls(dataFolder).filter("Fallback"),
                ElementsAre("crashes log Fallback config used", "crashes exception Fallback config used false"));
}
}
