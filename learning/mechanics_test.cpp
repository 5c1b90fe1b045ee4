/*
 * Checks hearts, loci, tutorials and streaks through their controllers, with the user's data in
 * memory and the clock in the test's hands. Mechanics starts the modules with one configuration;
 * HeartRules and StreakRules add ways to load hearts and to move the clock to a local time. A test
 * changes something, lets time pass and compares the state, the waiting reminder and the events.
 * Note names an event to listen for, and Heard returns in order what has come since it was last
 * asked, so an unread event turns up in the next comparison.
 */
#include "accounts/account/account_module.h"
#include "accounts/user_data/user_data_controller.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/hearts/hearts_module.h"
#include "learning/loci/loci_controller.h"
#include "learning/loci/loci_module.h"
#include "learning/streaks/check_streak_lost_command.h"
#include "learning/streaks/streak_module.h"
#include "learning/streaks/streak_screen_data.h"
#include "learning/streaks/streak_utils.h"
#include "learning/tutorials/tutorial_commands.h"
#include "learning/tutorials/tutorial_module.h"
#include "services/app_event.h"
#include "services/notifications/notifications_controller.h"
#include "services/notifications/notifications_module.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"
#include "tests/support/config_fixture.h"
#include "tests/support/data_in_memory.h"
#include "tests/support/learning_fixture.h"

namespace learning::mechanics_test {
using testing::ElementsAre;
using testing::IsEmpty;
using ui::Popups;

struct Mechanics : ConfigTest {
    Mechanics() {
        AddOwnTemplates({"StreakLostPopup", "StreakScreen", "StreakTimeline", "StreakTimelineDayComponent"});
        Start<services::ConfigModule, services::NotificationsModule, DataInMemoryModule, accounts::AccountModule, HeartsModule, LociModule,
              StreakModule, TutorialModule>();
        SetPeriod(600);
        const auto settings = Get<services::ISettingsController>();
        settings->Initialize(services::Settings::All);
        settings->LoadUserSettings("1");
        Get<services::INotificationsController>()->Initialize(services::NotificationsSettings::DelayAuthorization);
        // Reminders are allowed from the start, so a test about asking for the permission has to
        // take it back first.
        SetPermission(PermissionStatus::Allowed);
    }

    // Sets the whole configuration again, so a test can change the seconds that a heart takes.
    // With 0 seconds no heart grows.
    void SetPeriod(int seconds) {
        Configure(Format(R"({"q": {"m": 5, "r": {0} }, "k": {"a": true, "c": {"a": 7, "b": 1, "c": 0.5, "d": 1, "e": 50},
            "b": {"a": {"a": 2, "b": 3, "c": 4, "d": 5, "e": 6, "f": 7, "g": 8}, "b": {"a": 1}, "c": 1, "d": 9, "e": 20, "f": 1},
            "d": [{"a": 10800, "b": [{"a": "The day", "b": "is nearly over"}]}],
            "e": [{"a": 86400, "b": [{"a": "A day", "b": "has passed"}]}] } })",
                         seconds));
    }

    // HeartRules::Load puts a new object in place, so ask again after it instead of keeping the
    // reference.
    static accounts::UserData& Data() { return *DataInMemory::Now().data; }
    // In how many seconds the next one comes; 0 without one.
    qint64 ReminderTimeout() const {
        // Looks at the first waiting notification only.
        return notifications.Waiting().empty() ? 0 : Clock::Now().secsTo(notifications.Waiting()[0].fireTime);
    }
    static IHeartsController& Hearts() { return *Get<IHeartsController>(); }
    static ILociController& Loci() { return *Get<ILociController>(); }
    static IStreakController& Streak() { return *Get<IStreakController>(); }
    static ITutorialsController& Tutorials() { return *Get<ITutorialsController>(); }
    static ui::IPopupController& PopupController() { return *Get<ui::IPopupController>(); }
};

struct HeartRules : Mechanics {
    void Load(int hearts, qint64 secondsAgo = 0) {
        DataInMemory::Now().Unload();
        DataInMemory::Now().data = std::make_unique<accounts::UserData>();
        // With the tutorial still open, the first loss would bring up its popup and set no
        // reminder.
        Data().Tutorials.SetState(TutorialId::Hearts, TutorialState::Complete);
        // The count goes to -1 first, which no test stores, so the next call is a real change
        // whatever a new account starts with.
        Data().Account.ChangeHearts(-1, 0);
        Data().Account.ChangeHearts(hearts, Clock::Now().toSecsSinceEpoch() - secondsAgo);
        DataInMemory::Now().Load();
    }

    // All the time passes in a single frame, so one step can jump over several hearts.
    void Pass(int seconds) { Frames(1, seconds); }
};

TEST_F(HeartRules, GrowWhileTheAppIsClosed) {
    // At 600 seconds a heart, 1500 seconds hold two whole periods: 3 stored hearts become 5, and 1
    // becomes 3. The 300 seconds left over are dropped at the load, so the wait is 600 again.
    const struct {
        const char* what;
        int period, stored;
        // Negative when the stored change lies ahead of the clock. The whole present time puts the
        // change at 0.
        qint64 secondsAgo;
        // It is -1 when no heart is waited for. With a period of 0 it is 0 less the seconds gone,
        // so -1500 after 1500. Dividing by that period would give infinity, or no number at all
        // when no time has gone by either.
        int hearts, secondsLeft;
    } cases[] = {
        {"filled up", 600, 3, 1500, 5, -1},
        {"the wait starts again at the load", 600, 1, 1500, 3, 600},
        {"not yet", 600, 1, 599, 1, 1},
        {"a new account", 600, 2, Clock::Now().toSecsSinceEpoch(), 5, -1},
        {"above the maximum", 600, 7, 1500, 7, -1},
        {"the clock was set back", 600, 2, -1500, 2, 600},
        {"infinity", 0, 2, 1500, 2, -1500},
        {"not a number", 0, 2, 0, 2, 0},
    };
    for (auto& c : cases) {
        // Has to come before the load, which is when the hearts for the time away are added.
        SetPeriod(c.period);
        Load(c.stored, c.secondsAgo);
        EXPECT_EQ(Hearts().Hearts(), c.hearts) << c.what;
        EXPECT_EQ(Hearts().HeartSecondsLeft(), c.secondsLeft) << c.what;
        // A load alone sets no reminder, not even with hearts missing.
        EXPECT_EQ(ReminderTimeout(), 0) << c.what;
    }
}

TEST_F(HeartRules, ASecondLossDoesNotDelayTheFirstHeart) {
    Load(5, 9999);
    Hearts().DeductHeart();
    // One missing heart takes 600 seconds, and the reminder comes 5 seconds after the last one is
    // back.
    EXPECT_EQ(ReminderTimeout(), 605);
    Pass(480);
    Hearts().DeductHeart();
    // After 480 seconds the first heart needs 120 more and the second 600, which with the 5 makes
    // 725. Starting the wait again would give 1205.
    EXPECT_EQ(ReminderTimeout(), 725);

    Note(HeartsEvent::Tick, "tick");
    Note(HeartsEvent::Changed, "changed");
    Pass(121);
    // The 120 seconds are over by one. A change is noted with the new count and the difference.
    EXPECT_THAT(Heard(), ElementsAre("tick 599", "changed 4 1"));
    Pass(1900);
    EXPECT_THAT(Heard(), ElementsAre("tick -1300", "tick -1", "changed 5 1"));
    EXPECT_EQ(ReminderTimeout(), 0);
    Pass(5);
    // With all hearts back, time passes without a tick.
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(HeartRules, SeveralComeAtOnceAfterALongStayInTheBackground) {
    Load(0);
    Note(HeartsEvent::Changed, "changed");
    // At 0 there is nothing to lose and nothing is announced, so the growth is the only event
    // heard below.
    Hearts().DeductHeart();
    Pass(1900);
    // 1900 seconds hold three periods, and the three hearts come as one event.
    EXPECT_THAT(Heard(), ElementsAre("changed 3 3"));
    // Two hearts are still missing, so 2 x 600 + 5. The 100 seconds left over are not credited;
    // that would give 1105.
    EXPECT_EQ(ReminderTimeout(), 1205);
    Hearts().SetMaxHearts();
    EXPECT_THAT(Heard(), ElementsAre("changed 5 2"));
}

TEST_F(HeartRules, OneThatGrowsBackAsksForNoWrite) {
    Load(3);
    // Filling the account in Load may have marked it as changed, so the mark is cleared before the
    // heart grows.
    Data().Account.ResetDirty();
    Pass(601);
    EXPECT_EQ(Hearts().Hearts(), 4);
    EXPECT_FALSE(Data().Account.IsDirty());
}

TEST_F(HeartRules, NothingTicksOnceTheAccountIsGone) {
    Load(1);
    DataInMemory::Now().Unload();
    Pass(700);
    // Both questions have to be answered without an account instead of throwing, as frames go on
    // after the unload.
    EXPECT_EQ(Hearts().HeartSecondsLeft(), -1);
    EXPECT_FALSE(Hearts().IsMaxHearts());
}

TEST_F(HeartRules, TheFirstLossIsExplainedAndOnlyThenRemindedOf) {
    Load(3);
    // Load has completed the tutorial, so it is taken back here to see a first loss.
    Tutorials().ResetSpecific(TutorialId::Hearts);
    Hearts().AddHeart();
    EXPECT_FALSE(PopupController().HasOpenPopups());
    Hearts().DeductHeart();
    ASSERT_TRUE(PopupController().CheckPopupOpen(Popups::LessonHeartsTutorial));
    EXPECT_EQ(ReminderTimeout(), 0);

    Tutorials().Complete(TutorialId::Hearts);
    PopupController().CloseAll(true);
    // At 3 hearts two are missing, so 2 x 600 + 5. The reminder held back by the tutorial is set
    // once that is over, without another loss.
    EXPECT_EQ(ReminderTimeout(), 1205);

    SetPermission(PermissionStatus::Denied);
    Hearts().DeductHeart();
    // Without the permission the loss also takes away the reminder that was waiting.
    EXPECT_EQ(ReminderTimeout(), 0);
    EXPECT_FALSE(PopupController().HasOpenPopups());
}

TEST_F(HeartRules, ThePermissionIsAskedForOnceARunAndAChangeMeanwhileDoesNoHarm) {
    Load(5);
    SetPermission(PermissionStatus::NotRequested);
    Frames(2, 0.3);
    Hearts().DeductHeart();
    EXPECT_TRUE(PopupController().CheckPopupOpen(Popups::NotificationsRequestPopup));
    // The request is still open at this second loss.
    EXPECT_NO_THROW(Hearts().DeductHeart());

    PopupController().CloseAll(true); // as on entering a palace
    Hearts().AddHeart();
    Hearts().DeductHeart();
    // The permission is still not requested, yet closing the popup was enough: it does not come up
    // again in this run.
    EXPECT_FALSE(PopupController().HasOpenPopups());

    SetPermission(PermissionStatus::Allowed);
    Hearts().DeductHeart();
    // Four losses and one gain leave 2 of 5 hearts, so 3 x 600 + 5.
    EXPECT_EQ(ReminderTimeout(), 1805);
}

TEST_F(HeartRules, TheReminderFollowsWhatIsLostAndRefilledOnAnotherDevice) {
    Load(5);
    Hearts().DeductHeart();
    Pass(500);
    // Writes past the controller, as data from elsewhere does, and then announces it. The reminder
    // can follow only through that event.
    const auto changeElsewhere = [](int hearts) {
        Data().Account.ChangeHearts(hearts, Clock::Now().toSecsSinceEpoch());
        Dispatch(accounts::UserDataEvent::Overtaken);
    };
    changeElsewhere(2);
    // The new data carries its own time of change, so the 500 seconds waited here do not count: 3
    // x 600 + 5, and not 1305.
    EXPECT_EQ(ReminderTimeout(), 1805);
    changeElsewhere(5);
    EXPECT_EQ(ReminderTimeout(), 0);
}

TEST_F(HeartRules, TheReminderOutlastsAShortReturnToTheApp) {
    Load(5);
    Hearts().DeductHeart();
    // The second round finds 605 less the 100 seconds spent in the app, so coming back does not
    // start the wait again.
    for (const int expected : {605, 505}) {
        device.Pause(true);
        EXPECT_EQ(ReminderTimeout(), expected);
        device.Pause(false);
        Pass(100);
    }
    DataInMemory::Now().Unload();
    device.Pause(true);
    // Going to the background without an account must not leave a reminder for the user who has
    // gone.
    EXPECT_EQ(ReminderTimeout(), 0);
}

TEST_F(Mechanics, LociAreSpentOnlyWhenTheyAreThere) {
    Note(LociEvent::Changed, "changed");
    // An add of nothing is announced as well. It is one of the three events counted below; the
    // refused deduct and the reset are not among them.
    Loci().AddLoci(0);
    Loci().AddLoci(7);
    EXPECT_THROW(Loci().DeductLoci(8), std::runtime_error);
    Loci().DeductLoci(7);
    EXPECT_EQ(std::pair(Loci().Loci(), Loci().LociSpent()), std::pair(0, 7));
    Loci().ResetLociSpent();
    EXPECT_EQ(Loci().LociSpent(), 0);
    EXPECT_EQ(Heard().size(), 3u);

    Data().Account.LociSpend(5); // on another device, at the same time
    EXPECT_EQ(Loci().Loci(), 0);
    EXPECT_FALSE(Loci().HasEnoughLoci(1));
    // The stored balance is now 5 below zero. The add makes up for those 5 first, so the user gets
    // the full 2 instead of staying at -3.
    Loci().AddLoci(2);
    EXPECT_EQ(Loci().Loci(), 2);
}

TEST_F(Mechanics, TutorialsAnnounceEveryStateAndKeepTheTimeOfItsChange) {
    Note(TutorialEvent::Complete, "complete");
    Note(TutorialEvent::Skipped, "skipped");
    Note(TutorialEvent::Finished, "finished");
    EXPECT_FALSE(Tutorials().TryGetTutorialInfo(TutorialId::Loci));
    Tutorials().Complete(TutorialId::Loci);
    const auto completedAt = Clock::Now().toSecsSinceEpoch();
    Frames(1, 60);
    // Announced a second time, but the time of the change stays that of the first, a minute
    // earlier.
    Tutorials().Complete(TutorialId::Loci);
    // The command finds the tutorial complete and does not announce it again, so it adds only
    // "done" to the list.
    Run<TutorialCompleteCommand>(TutorialId::Loci);
    Tutorials().Skip(TutorialId::Hearts);
    // For this command a skipped tutorial counts like a complete one.
    Run<TutorialBreakIfCompleteOrSkippedCommand>(TutorialId::Hearts, true);
    EXPECT_THAT(Heard(), ElementsAre("complete Loci", "finished Loci", "complete Loci", "finished Loci", "done", "skipped Hearts",
                                     "finished Hearts", "broke"));
    EXPECT_EQ(Tutorials().TryGetTutorialInfo(TutorialId::Loci)->ChangeTimestamp, completedAt);

    // A start opens even a complete tutorial again.
    Tutorials().Start(TutorialId::Loci);
    EXPECT_FALSE(Tutorials().CheckCompleteOrSkipped(TutorialId::Loci));
    EXPECT_THROW(Tutorials().Start(TutorialId::AppOnboarding), std::out_of_range);
    Tutorials().Start(TutorialId::GuidedTour);
    EXPECT_TRUE(Get<ui::IScreensController>()->CheckScreenIsActive(ui::Screens::GuidedTour));
    Tutorials().ResetAll(true);
    EXPECT_FALSE(Tutorials().CheckCompleteOrSkipped(TutorialId::Hearts));
    // Not every change of state saves: after all these steps the count stands at one.
    EXPECT_EQ(DataInMemory::Now().saves, 1);
}

using PalaceIntroTutorial = test::LearningTest;

TEST_F(PalaceIntroTutorial, FollowsTheLessonsOfItsModule) {
    StartLearning<TutorialModule>();
    settings()->Set(services::Settings::LessonsDevMode, true);
    settings()->Set(services::Settings::LessonsOrderDevMode, true);
    Get<ICommandBinder>()->UnbindAll(LessonEvent::Start); // no server is asked
    // The tutorial is not reset between the rows, so their order matters. It starts only when it
    // is enabled and the lesson belongs to module 8. With two starts and one completion it is
    // still running, with two and two it is complete, and a third start does not open it again.
    const struct {
        const char* enabled;
        int moduleId, startedTimes, completedTimes;
        TutorialState state;
    } cases[] = {
        {"false", 8, 1, 1, TutorialState::None},   {"true", 7, 1, 1, TutorialState::None},     {"true", 8, 1, 0, TutorialState::Started},
        {"true", 8, 2, 1, TutorialState::Started}, {"true", 8, 2, 2, TutorialState::Complete}, {"true", 8, 3, 2, TutorialState::Complete},
    };
    for (auto& c : cases) {
        Configure(Format(R"({"m": {"i": {"e": {0}, "m": 8} } })", c.enabled));
        modules()->Load({{.id = c.moduleId, .lessons = {{.Id = 1, .ModuleId = c.moduleId}}}});
        lessons()->Start(lessons()->GetLesson(1, c.moduleId), LessonStartContext::None);
        ASSERT_TRUE(lessons()->CurrentLesson());
        Dispatch(LessonEvent::StartSuccess);
        // Lesson 2 is not the one being taken, so its completion must leave the tutorial as it is.
        lessons()->UpdateAttempt({.lessonId = 2, .StartedTimes = 1, .CompletedTimes = 1}); // on another device
        lessons()->UpdateAttempt({.lessonId = 1, .StartedTimes = c.startedTimes, .CompletedTimes = c.completedTimes});
        const auto info = Get<ITutorialsController>()->TryGetTutorialInfo(TutorialId::MemoryPalacesIntroLesson);
        EXPECT_EQ(info ? info->State : TutorialState::None, c.state) << "case " << &c - cases;
        lessons()->ResetLessonInfo(true);
        lessons()->ResetAttempts();
    }
}

TEST_F(PalaceIntroTutorial, IsOverOnceItsLessonWasFinishedElsewhere) {
    StartLearning<TutorialModule>();
    Configure(R"({"m": {"i": {"e": true, "m": 8}}})");
    modules()->Load({{.id = 8, .lessons = {{.Id = 1, .ModuleId = 8}}}});
    records::LessonAttempt attempt;
    attempt.lessonId = attempt.StartedTimes = 1;
    // No lesson is started on this device; the attempts come in as a list. A start alone leaves
    // the tutorial open, and one completion ends it.
    for (const int completed : {0, 1}) {
        attempt.CompletedTimes = completed;
        lessons()->AddAttempts({attempt});
        EXPECT_EQ(Get<ITutorialsController>()->CheckCompleteOrSkipped(TutorialId::MemoryPalacesIntroLesson), completed == 1);
    }
}

TEST(StreakFormulas, Rewards) {
    // After the seven rewards of the week come small ones of 5 and big ones of 20, with gap days
    // of 0 before each. The first big one follows smallFirst small ones, and every later one needs
    // one more: with no gap and smallFirst at 2, day 8 on pays 5, 5, 20, 5, 5, 5, 20.
    const struct {
        std::vector<int> week;
        int gap, smallFirst;
        // Empty days at the end of the week count towards the gap. With a gap of 2 and nothing on
        // day 7, the 20 comes on day 9; with a paid day 7 it comes on day 10. A week of zeros has
        // already filled a gap of 3, so day 8 pays at once.
        std::vector<int> fromDay7;
    } cases[] = {
        {{1, 2, 3, 4, 5, 6, 0}, 2, 0, {0, 0, 20, 0, 0, 5, 0, 0, 20, 0, 0, 5, 0, 0, 5, 0, 0, 20}},
        {{1, 2, 3, 4, 5, 6, 7}, 2, 0, {7, 0, 0, 20}},
        {{0, 0, 0, 0, 0, 0, 0}, 3, 0, {0, 20, 0, 0, 0, 5}},
        {{1, 2, 3, 4, 5, 6, 7}, 0, 2, {7, 5, 5, 20, 5, 5, 5, 20}},
    };
    for (auto& c : cases) {
        std::vector<int> paid;
        while (paid.size() < c.fromDay7.size())
            paid.push_back(StreakUtils::GetReward(7 + int(paid.size()), c.week, c.gap, c.smallFirst, 5, 20));
        EXPECT_EQ(paid, c.fromDay7);
    }
    // Days count from 1, the gap cannot be negative and the week needs seven rewards.
    EXPECT_THROW(StreakUtils::GetReward(0, cases[0].week, 1, 1, 5, 20), std::out_of_range);
    EXPECT_THROW(StreakUtils::GetReward(9, cases[0].week, -1, 1, 5, 20), std::out_of_range);
    EXPECT_THROW(StreakUtils::GetReward(1, std::vector(6, 1), 1, 1, 5, 20), std::out_of_range);
}

TEST(StreakFormulas, RepairCosts) {
    // The columns are day, gain and cost. Up to day 7 the cost is the gain, later half of it. A
    // half is rounded to the even number: 27 gives 13.5 and costs 14, 25 gives 12.5 and costs 12.
    // The result is kept from 5 to 100, so 2 becomes 5 and 900 becomes 100.
    const std::array<int, 3> cases[] = {{10, 27, 14}, {10, 25, 12}, {7, 25, 25}, {10, 4, 5}, {5, 900, 100}};
    for (auto [day, gained, cost] : cases) EXPECT_EQ(StreakUtils::GetRepairCost(day, gained, 7, 1, 0.5, 5, 100), cost) << gained;
    // A lowest price above the highest leaves no valid range.
    EXPECT_THROW(StreakUtils::GetRepairCost(1, 1, 7, 1, 0.5, 50, 40), std::invalid_argument);
}

// In Berlin, in 2025: 3 March is a Monday, 30 March has 23 hours and 26 October 25.
struct StreakRules : Mechanics {
    StreakRules() { Clock::SetZone(QTimeZone("Europe/Berlin")); }

    // The time is read in the zone set at that moment, so a test that changes the zone has to do
    // so first. Only the clock moves here; the streak is not told.
    static void SetClock(const QString& time) {
        const auto read = QDateTime::fromString("2025-" + time, "yyyy-MM-dd HH:mm");
        Clock::SetNow(QDateTime(read.date(), read.time(), Clock::Zone()).toUTC());
    }

    static void OpenAt(const QString& time) {
        SetClock(time);
        // Without this the streak could still answer for the day it saw last.
        Streak().ForceUpdateStats();
    }

    static void PractiseAt(const QString& time) {
        OpenAt(time);
        Streak().Extend(accounts::StreakAction::LessonComplete);
    }

    static void PractiseInMarch(int from, int to) {
        for (int day = from; day <= to; ++day) PractiseAt(Format("03-{0:D2} 12:00", day));
    }

    static std::string State() {
        // What is neither lost nor extended can still be extended today, which also covers having
        // no streak at all.
        return Streak().CurrentStreakDayIsLost() ? "lost" : Streak().CurrentStreakDayExtended() ? "extended" : "open";
    }

    // Each day as its weekday, "*" for practice or "~" for a repair, and its reward; today in brackets.
    static QString Strip() {
        QStringList days;
        for (auto& info : Streak().GetTimelineInfos()) {
            // The type serves as an index, so its values have to stay 0 for nothing, 1 for
            // practice and 2 for a repair.
            const auto mark = std::array{"", "*", "~"}[int(info.entryType)];
            days << Format(info.isToday ? "[{0}{1}{2}]" : "{0}{1}{2}", Format("{0}", info.day).left(2), mark, info.rewardLoci);
        }
        return days.join(' ');
    }
};

TEST_F(StreakRules, CountLocalCalendarDays) {
    // Dates decide, not hours: from 00:10 to 23:59 of the next day is almost 48 hours and the
    // streak is open, while from 23:59 to 00:00 two dates later is 24 hours and a minute and it is
    // lost. A clock that was set back loses nothing.
    const std::array<const char*, 3> cases[] = {
        {"03-03 00:10", "03-03 23:59", "extended"}, {"03-03 23:59", "03-04 00:00", "open"}, {"03-03 00:10", "03-04 23:59", "open"},
        {"03-03 23:59", "03-05 00:00", "lost"},     {"03-03 12:00", "03-01 12:00", "open"}, {"10-25 12:00", "10-26 23:30", "open"},
        {"10-25 12:00", "10-27 00:10", "lost"},     {"10-26 01:00", "10-27 12:00", "open"}, {"03-29 12:00", "03-30 23:30", "open"},
        {"03-29 12:00", "03-31 00:10", "lost"},     {"03-28 12:00", "03-30 12:00", "lost"},
    };
    for (auto [practised, opened, state] : cases) {
        Streak().Reset();
        PractiseAt(practised);
        OpenAt(opened);
        EXPECT_EQ(State(), state) << practised << ", " << opened;
    }
}

TEST_F(StreakRules, SurviveAJourneyToAnotherZone) {
    // The same local times lie 30 hours apart when coming from Berlin and 38 when coming from
    // Tokyo. Either way the practice stays on Monday and the next day is Tuesday.
    for (const char* home : {"Europe/Berlin", "Asia/Tokyo"}) {
        Streak().Reset();
        Clock::SetZone(QTimeZone(home));
        PractiseAt("03-03 20:00");
        Clock::SetZone(QTimeZone("America/New_York"));
        OpenAt("03-04 20:00");
        EXPECT_EQ(State(), "open") << home;
        EXPECT_EQ(Strip(), "Mo*2 [Tu3] We4 Th5 Fr6 Sa7 Su8") << home;
    }
}

TEST_F(StreakRules, SurviveAFlightAtAnyHourUnlessADayIsMissed) {
    const struct {
        const char *from, *to;
        int hoursThatMissOne; // flown west, a day lasts longer
    } flights[] = {
        {"America/New_York", "Asia/Tokyo", 48}, {"Asia/Tokyo", "America/New_York", 72}, {"Europe/Berlin", "Europe/Helsinki", 48}};
    for (const auto& [from, to, hoursThatMissOne] : flights) {
        for (int hour = 0; hour < 24; ++hour) {
            Streak().Reset();
            Clock::SetZone(QTimeZone(from));
            PractiseAt(Format("03-03 {0:D2}:30", hour));
            const auto practised = Clock::Now();
            Clock::SetZone(QTimeZone(to));
            for (const int hours : {24, hoursThatMissOne}) {
                // The time is counted from the moment of practice and not set as a local time, so
                // the 24 starting hours land on different local hours after the flight.
                Clock::SetNow(practised.addSecs(hours * 3600));
                Streak().ForceUpdateStats();
                // The streak has to hold after 24 hours and be lost at the later time. What
                // happens in between is left open, such as 48 hours after leaving Tokyo for New
                // York.
                EXPECT_EQ(State() == "lost", hours == hoursThatMissOne) << hours << " hours after " << hour << ":30 in " << from;
            }
        }
    }
}

TEST_F(StreakRules, GoOnAfterAClockThatWasAYearAheadOrBehind) {
    PractiseInMarch(3, 4);
    for (int days : {365, -365}) {
        Clock::SetNow(Clock::Now().addDays(days));
        Streak().ForceUpdateStats();
        // Practises under the wrong clock only if the streak allows it there.
        if (!Streak().CurrentStreakDayExtended() && !Streak().CurrentStreakDayIsLost())
            Streak().Extend(accounts::StreakAction::LessonComplete);
        // Puts the clock right again before the next round, so both errors start from the same
        // day.
        Clock::SetNow(Clock::Now().addDays(-days));
    }
    PractiseAt("03-05 12:00");
    // The 3rd, 4th and 5th count, and nothing done a year away adds to them or breaks them.
    EXPECT_EQ(Streak().CurrentStreakDay(), 3);
    EXPECT_EQ(State(), "extended");
    OpenAt("03-07 12:00");
    // If a date a year ahead stayed as the last practice, the missed 6th would go unnoticed.
    EXPECT_EQ(State(), "lost");
}

TEST_F(StreakRules, TheReminderComesADayAfterALessonThoughTheClockWasMonthsAheadAtTheOneBefore) {
    // The clock is at December first and at March of the same year afterwards, so the latest
    // lesson has the earlier date. The reminder has to count from that one.
    PractiseAt("12-31 12:00");
    PractiseAt("03-03 12:00");
    device.Pause(true);
    EXPECT_EQ(ReminderTimeout(), 86400) << "none comes in the evening of a day on which one has practised";
}

TEST_F(StreakRules, ALessonThatEndsJustAfterMidnightCountsForTheDayBefore) {
    PractiseInMarch(3, 3);
    OpenAt("03-04 23:58");
    // Only the clock passes midnight; the streak still holds the 4th, where the lesson began.
    SetClock("03-05 00:01");
    Streak().Extend(accounts::StreakAction::LessonComplete);
    // The lesson has filled the 4th, and the streak has then moved on to the 5th, which is still
    // to be practised.
    EXPECT_EQ(State(), "open");
    EXPECT_EQ(Strip(), "Mo*2 Tu*3 [We4] Th5 Fr6 Sa7 Su8");
    // Day 1 pays 2 and day 2 pays 3. Each of the two practices saves once.
    EXPECT_EQ(Loci().Loci(), 5);
    EXPECT_EQ(DataInMemory::Now().saves, 2);
}

TEST_F(StreakRules, ARepairCoversTheMissedDaysForWhatWasGainedSinceTheLastOne) {
    PractiseInMarch(3, 4);
    OpenAt("03-07 10:00");
    // Missed days pay nothing and do not move the rewards on: Friday would be day 3 of the streak
    // and pays 4.
    EXPECT_EQ(Strip(), "Mo*2 Tu*3 We0 Th0 [Fr4] Sa5 Su6");
    Streak().Repair();
    EXPECT_EQ(State(), "open");
    // The two days brought 2 + 3 = 5 loci, and within the first week a repair costs all of the
    // gain.
    EXPECT_EQ(Loci().Loci(), 0);
    PractiseAt("03-07 11:00");
    EXPECT_EQ(Strip(), "Mo*2 Tu*3 We~0 Th~0 [Fr*4] Sa5 Su6");
    // Only the 4 gained on Friday count for the next repair; the 5 from before it are already paid
    // for.
    EXPECT_EQ(Streak().GetCurrentStreakRepairPrice(), 4);
    EXPECT_EQ(Data().Streaks.RepairsOutlays(), 5);
}

TEST_F(StreakRules, ARepairHoldsWhenTheClocksHaveChanged) {
    // One day is missing in each row. In March it is the short one itself; in October the long day
    // is the one on which the repair is made.
    const std::array<const char*, 2> cases[] = {{"03-29 12:00", "03-31 00:10"}, {"10-24 12:00", "10-26 23:30"}};
    for (auto [practised, repaired] : cases) {
        Streak().Reset();
        PractiseAt(practised);
        OpenAt(repaired);
        Streak().Repair();
        EXPECT_NE(State(), "lost") << repaired;
        EXPECT_EQ(Data().Streaks.StreakEntries().back().DaysRepaired, 1) << repaired;
        // The first day is practised, the second repaired without a reward, and today has no mark
        // yet.
        EXPECT_THAT(Strip().toStdString(), testing::ContainsRegex(R"(^..\*2 ..~0 \[..[0-9])"));
    }
}

TEST_F(StreakRules, ARepairHoldsAfterAFlightEast) {
    Clock::SetZone(QTimeZone("America/Los_Angeles"));
    // At this moment it is already 08:00 on the 4th in Berlin, so the date of the practice depends
    // on the zone in which it is read. The repair has to reach up to today all the same.
    PractiseAt("03-03 23:00");
    Clock::SetZone(QTimeZone("Europe/Berlin"));
    OpenAt("03-06 00:10");
    ASSERT_EQ(State(), "lost");
    Streak().Repair();
    EXPECT_EQ(State(), "open");
}

TEST_F(StreakRules, ALongStreakShowsItsLastDaysAndMakesTheNextFirstWeekPoorer) {
    OpenAt("03-03 09:00");
    EXPECT_EQ(Strip(), "[Mo2] Tu3 We4 Th5 Fr6 Sa7 Su8");
    PractiseInMarch(3, 12);
    // Wednesday is day 10. After the week, rewards of 9 and 20 take turns with empty days: 9 on
    // day 9, 20 on day 11, then 9 on day 13. The strip has seven days and leaves out the first
    // week.
    EXPECT_EQ(Strip(), "Mo*0 Tu*9 [We*0] Th20 Fr0 Sa9 Su0");
    EXPECT_EQ(Streak().GetStreakReward(1), 2);
    OpenAt("03-15 12:00");
    // The practised and the missed days are gone from the strip, which begins with today and the
    // reward of day 11.
    EXPECT_EQ(Strip(), "[Sa20] Su0 Mo9 Tu0 We9 Th0 Fr20");

    Note(StreakEvent::LoseSuccess, "lost");
    Streak().ConfirmLose();
    EXPECT_THAT(Heard(), ElementsAre("lost 10"));
    // The first day paid 2 before this streak was lost and pays 1 in the next one. The longest
    // streak stays at 10.
    EXPECT_EQ(Streak().GetStreakReward(1), 1);
    EXPECT_EQ(Data().Streaks.MaxStreak(), 10);
}

TEST_F(StreakRules, WhatDoesNotFitTheDayIsRefused) {
    PractiseInMarch(3, 3);
    // Day 1 brought 2 loci. With one of them gone, the repair for 2 further down cannot be paid.
    Loci().DeductLoci(1);
    Note(StreakEvent::ExtendFail, "extend");
    Note(StreakEvent::RepairFail, "repair");
    Note(StreakEvent::LoseFail, "lose");
    Note(StreakEvent::StateChanged, "changed");
    const auto nextDay = [] {
        // 23 hours and 60 minutes make a whole day.
        Streak().ShiftTime(23, 60);
        Streak().ForceUpdateStats();
    };
    Streak().Extend(accounts::StreakAction::Recreate);
    Streak().Repair();
    Streak().ConfirmLose();
    // On a day already practised all three calls are refused for the same reason.
    EXPECT_THAT(Heard(), ElementsAre("extend StreakAlreadyExtended", "repair StreakAlreadyExtended", "lose StreakAlreadyExtended"));
    nextDay();
    Streak().Repair();
    Streak().ConfirmLose();
    EXPECT_THAT(Heard(), ElementsAre("changed", "repair StreakIsNotLost", "lose StreakIsNotLost"));
    nextDay();
    Streak().Extend(accounts::StreakAction::Recreate);
    Streak().Repair();
    EXPECT_THAT(Heard(), ElementsAre("changed", "extend StreakIsLost", "repair InsufficientLociAmount"));
    // None of the refused calls has left an entry.
    EXPECT_EQ(Data().Streaks.StreakEntries().size(), 1u);
}

TEST_F(StreakRules, TheQuestionAboutALostOneWaitsForAMainScreen) {
    const auto show = [this](const ui::Screen<>& screen) {
        Get<ui::IScreensController>()->Show(screen, ui::Transition::NoAnimation);
        Settle();
    };
    PractiseInMarch(3, 3);
    show(ui::Screens::ConfirmEmail);
    SetClock("03-06 12:00");
    // The stats are not updated by hand here: the refreshed data has to lead to the check by
    // itself.
    Dispatch(accounts::UserDataEvent::Refreshed);
    Settle();
    EXPECT_FALSE(PopupController().CheckPopupOpen(Popups::StreakLost)) << "it would lie behind that page";
    // The question is not asked again here; it has been waiting since the refresh.
    show(ui::Screens::Profile);
    EXPECT_TRUE(PopupController().CheckPopupOpen(Popups::StreakLost));

    // The check now comes while another popup is open, and the question has to wait for that to
    // close. If the popup has led to another page by then, it waits on.
    for (const bool leadsOn : {false, true}) {
        PopupController().CloseAll(true);
        PopupController().Open(Popups::Login);
        Dispatch(accounts::UserDataEvent::Refreshed);
        Settle();
        if (leadsOn) show(ui::Screens::ConfirmEmail);
        PopupController().CloseAll();
        Settle();
        EXPECT_NE(PopupController().CheckPopupOpen(Popups::StreakLost), leadsOn) << "it would lie over the page that the popup has led to";
    }
    // The question held back in the last round appears as soon as a main screen is shown.
    show(ui::Screens::Profile);
    EXPECT_TRUE(PopupController().CheckPopupOpen(Popups::StreakLost));
}

TEST_F(StreakRules, TheQuestionAboutALostOneFollowsWhatHappensOnAnotherDevice) {
    PractiseInMarch(3, 4);
    OpenAt("03-07 10:00");
    Run<CheckStreakLostCommand>();
    Settle();
    // The two days brought 2 + 3 = 5 loci, just what the repair costs.
    EXPECT_TRUE(user.Find("You have 5"));
    Data().Account.LociSpend(5);
    Dispatch(accounts::UserDataEvent::Overtaken);
    EXPECT_TRUE(user.Find("You have only 0"));
    // This time nothing is overtaken, so the open popup also has to follow a plain change of the
    // balance.
    Loci().AddLoci(5); // for a lesson whose reply was lost
    EXPECT_TRUE(user.Find("You have 5"));
    Data().Streaks.ResetStreakEntries();
    Dispatch(accounts::UserDataEvent::Overtaken);
    // Without a streak there is nothing left to ask. The popup closes itself, and the command
    // waiting for it ends well.
    EXPECT_FALSE(PopupController().HasOpenPopups());
    EXPECT_THAT(Heard(), ElementsAre("done"));
}

TEST_F(StreakRules, TheQuestionAboutALostOneGoesWhenTheMissingDayIsPaidLate) {
    PractiseInMarch(3, 4);
    OpenAt("03-06 10:00");
    Run<CheckStreakLostCommand>();
    Settle();
    // Only the 5th was missing. With it paid, the streak is open again on the 6th, and the popup
    // has to go without an answer.
    EXPECT_TRUE(Streak().ExtendLate(accounts::StreakAction::LessonComplete, Clock::Now().addDays(-1)));
    EXPECT_FALSE(PopupController().HasOpenPopups());
    EXPECT_THAT(Heard(), ElementsAre("done"));
}

TEST_F(StreakRules, AnAppThatStaysOpenMeetsTheNewDay) {
    const auto screens = Get<ui::IScreensController>();
    PractiseAt("03-03 23:50");
    screens->Show(ui::Screens::Profile, ui::Transition::NoAnimation);
    Settle();
    screens->Show(ui::Screens::Streak, {StreakScreenContext::TopPanel}, ui::Transition::NoAnimation, ui::ScreenBehavior::OpenOnTop);
    Settle();
    EXPECT_TRUE(user.Find("1 Day Streak!"));
    SetClock("03-04 00:10");
    // Nobody updates the stats here; frames alone have to bring the screen into the new day.
    Frames(2, 1);
    EXPECT_TRUE(user.Find("Extend Your 1 Day Streak!"));

    // The question belongs on a main screen, so the streak screen is closed to show Profile
    // underneath.
    screens->Hide(ui::Screens::Streak);
    Settle();
    SetClock("03-05 00:10");
    Settle();
    EXPECT_TRUE(PopupController().CheckPopupOpen(Popups::StreakLost));
}

TEST_F(StreakRules, TheScreenSpeaksOfTodayInAnAppThatStaysOpen) {
    PractiseAt("03-03 23:50");
    // The stats still hold the 3rd when the screen opens, so the screen has to see to the new day
    // itself.
    SetClock("03-04 00:10");
    Get<ui::IScreensController>()->Show(ui::Screens::Streak, {StreakScreenContext::TopPanel}, ui::Transition::NoAnimation);
    Settle();
    EXPECT_TRUE(user.Find("Extend Your 1 Day Streak!"));
    Streak().Extend(accounts::StreakAction::LessonComplete);
    EXPECT_TRUE(user.Find("2 Day Streak!"));
}

TEST_F(StreakRules, TheScreenCountsADayThatIsPaidLate) {
    OpenAt("03-04 09:00");
    Get<ui::IScreensController>()->Show(ui::Screens::Streak, {StreakScreenContext::TopPanel}, ui::Transition::NoAnimation);
    Settle();
    EXPECT_TRUE(user.Find("Get Started With Your Streak!"));
    // Yesterday is paid while the screen is open. The streak is then one day long, and today can
    // still be practised.
    Streak().ExtendLate(accounts::StreakAction::LessonComplete, Clock::Now().addDays(-1));
    EXPECT_TRUE(user.Find("Extend Your 1 Day Streak!"));
}

TEST_F(StreakRules, WhatBeganWhileTheClockWasAheadCountsForToday) {
    OpenAt("03-04 09:00");
    // A start that lies ahead of the clock cannot be a day to fill, so it is taken as today: day
    // 1, extended and not lost.
    EXPECT_TRUE(Streak().ExtendLate(accounts::StreakAction::Recreate, Clock::Now().addDays(400)));
    EXPECT_EQ(Streak().GetDayStateNow(), (IStreakController::DayState{1, true, false}));
}

TEST_F(StreakRules, TheQuestionAboutALostOneEndsHoweverItsPopupDoes) {
    PractiseInMarch(3, 3);
    OpenAt("03-06 12:00");
    Run<CheckStreakLostCommand>();
    // The command waits for as long as its popup is open.
    EXPECT_THAT(Heard(), IsEmpty());
    PopupController().CloseAll(true);
    EXPECT_THAT(Heard(), ElementsAre("done"));
    Settle();

    Run<CheckStreakLostCommand>();
    Dispatch(services::AppEvent::UnloadStart);
    // Unloading takes the popup away and breaks the command, so nothing that follows it in a flow
    // goes on for a user who has gone.
    EXPECT_THAT(Heard(), ElementsAre("broke"));
    EXPECT_FALSE(PopupController().HasOpenPopups());
    Settle();

    Run<CheckStreakLostCommand>();
    Streak().Repair();
    PopupController().CloseAll(true);
    Settle();
    // After a repair the closed popup is not the end: the command waits until the streak screen is
    // hidden as well.
    EXPECT_THAT(Heard(), IsEmpty());
    Get<ui::IScreensController>()->Hide(ui::Screens::Streak);
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("done"));
}
}
