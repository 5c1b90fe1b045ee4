#include <QCryptographicHash>
#include <QJsonArray>
#include <QJsonDocument>
#include <QRegularExpression>
#include <thread>
#include "accounts/devices/devices_controller.h"
#include "analytics/analytics_controller.h"
#include "engine/telemetry/recorder.h"
#include "learning/lessons/lesson_event.h"
#include "learning/streaks/streak_event.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/app_onboarding/app_onboarding_screen_event.h"
#include "onboarding/guided_tour/guided_tour_screen_event.h"
#include "onboarding/quiz/quiz_controller.h"
#include "palace/transfer/transfer_event.h"
#include "palace_engine/memory_palace_engine.h"
#include "palace_engine/memory_palace_engine_event.h"
#include "records/enum_names.h"
#include "services/app_transparency/app_transparency_controller.h"
#include "services/loading_failure_event.h"
#include "services/notifications/notifications_controller.h"
#include "tests/support/data_in_memory.h"
#include "tests/support/journey_accounts.h"
#include "tests/support/journey_palace_step.h"
#include "tests/support/lessons_list_samples.h"
#include "tests/support/offers.h"
#include "tests/support/stage_fixture.h"

namespace analytics_life {
using testing::Contains;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::IsEmpty;
using testing::Not;

// What the recorder has written since the last time, as "product event lesson_start lesson_id=7" or "social collection false".
QStringList takeCalls(const QString& dataFolder) {
    const QString path = dataFolder + '/' + Recorder::FileName;
    QStringList calls;
    for (const auto& line : Storage::Read(path).value_or("").split('\n')) {
        const auto call = QJsonDocument::fromJson(line).object();
        QStringList words;
        for (auto key : {"service", "call", "name", "value", "on", "message", "fatal"})
            if (call.contains(key)) words << call[key].toVariant().toString();
        if (call.contains("hashes")) words << call["hashes"].toVariant().toStringList().join(',');
        for (const QJsonValue pair : call["parameters"].toArray()) words << pair[0].toString() + '=' + pair[1].toVariant().toString();
        if (!words.isEmpty()) calls << words.join(' ');
    }
    QFile::remove(path);
    return calls;
}

QStringList after(const QString& start, const QStringList& calls) {
    QStringList rests;
    for (const auto& call : calls)
        if (call.startsWith(start + ' ')) rests << call.mid(start.size() + 1);
    return rests;
}

class AnalyticsLife : public AccountJourney {
protected:
    // The starting test with a mistake in its first question, and the events that this should leave.
    QStringList PlayWithAMistake() {
        OpenLesson("Starting test");
        const QString id = "lesson_id=" + QString::number(lesson->info.Id), module = "module_id=" + QString::number(lesson->info.ModuleId);
        QStringList events{"lesson_start " + id, "lesson_first_start " + id, "module_first_start " + module};
        bool hasErred = false;
        for (const auto& step : lesson->steps) {
            const QString where = QString("%1 step_id=%2 step_type=%3").arg(id).arg(step.Id).arg(TypeOf(step));
            const bool errs = TypeOf(step) == "multiple_choice_text" && !std::exchange(hasErred, true);
            events << "lesson_step_start " + where;
            if (errs) events << "lesson_mistake " + where;
            events << "lesson_step_complete " + where;
            PlayStep(errs ? Answer::Wrong : Answer::Right);
            CloseTutorialPopups();
        }
        EXPECT_TRUE(hasErred);
        PlayToTheEnd();
        LeaveResult();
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
        const QString palace = " palace_id=the_town_house", recall = palace + " palace_mode=singleroom room_id=cloakroom";
        const QString transfer = palace + " room_id=cloakroom transfer_milestone=d0";
        return {"palace_enter_intent" + palace,       "palace_enter" + palace,
                "palace_recreate_start" + recall,     "transfer_first_start" + transfer,
                "palace_recreate_mistake" + recall,   "palace_recreate_complete" + recall,
                "transfer_first_complete" + transfer, "palace_exit" + palace};
    }

    // Those of the product analytics since the last time, without the screens.
    QStringList TakeEvents() {
        SetPaused(true);
        auto events = after("product event", takeCalls(dataFolder));
        SetPaused(false);
        events.removeIf([](const QString& event) { return event.startsWith("screen_view") || event == "app_open"; });
        return events;
    }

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
    SetPaused(true);
    EXPECT_THAT(Storage::Read(dataFolder + '/' + Recorder::FileName).value().toStdString(), Not(testing::HasSubstr("ada@")));
    SetPaused(false);
    LogOut();
    Quit();
    expected += {"app_open", "logout", "login_screen_shown"};

    const auto calls = takeCalls(dataFolder);
    auto events = after("product event", calls);
    EXPECT_THAT(events, Contains("screen_view screen_name=SignUpScreen screen_class=SignUpScreen"));
    events.removeIf([](const QString& event) { return event.startsWith("screen_view"); });
    EXPECT_THAT(events, ElementsAreArray(expected));
    EXPECT_THAT(after("product property", calls), ElementsAre("streak_day 1"));
    EXPECT_THAT(after("attribution event", calls), ElementsAre("af_complete_registration"));
    EXPECT_THAT(after("attribution emails", calls),
                ElementsAre(QString(QCryptographicHash::hash("ada@example.org", QCryptographicHash::Sha256).toHex())));
    EXPECT_EQ(calls.count("social activate"), 2);

    Start();
    Press("Play as a guest");
    ReachLessonsList();
    Quit();
    const auto second = takeCalls(dataFolder);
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
    SetPaused(true);
    SetPaused(false);
    LogOut();
    Quit();
    const auto calls = takeCalls(dataFolder);
    const auto from = calls.indexOf("product collection false"), to = calls.lastIndexOf("product collection true");
    ASSERT_TRUE(0 < from && from < to);
    EXPECT_THAT(calls.mid(from + 1, to - from - 1),
                ElementsAre("attribution collection false", "product reset", "social advertiser_tracking true", "social advertiser_id true",
                            "social collection true", "crashes collection true"));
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
    for (int page = 0; page < 4; ++page) Key(Qt::Key_Return);
    WaitFor("QuizScreen");
    for (int step = 0; step < 3; ++step) Key(Qt::Key_Return);
    Press("Play as a guest");
    Press("NotificationsRequestScreen > later");
    Press("Show me");
    Press("Next");
    Press("back");
    for (int page = 0; page < 3; ++page) Press("Next");
    Press("Start with a lesson");
    ReachLessonsList();
    EXPECT_EQ(TakeEvents().join(", "),
              "first_start, ao_start, ao_step_1, ao_step_2, ao_step_3, ao_step_4, ao_complete, "
              "quiz_step_1, quiz_theme_select_shown, quiz_step_3, quiz_complete, login_screen_shown, sign_up method=guest, "
              "login method=guest, nt_start, nt_screen_shown, nt_screen_dismiss, "
              "gt_start, gt_step_1, nt_screen_closed, gt_step_2, gt_step_3, gt_step_4, gt_step_5, gt_complete");

    Quit();
    takeCalls(dataFolder);
    Start();
    SetFrameRate(10);
    Press("NotificationsRequestScreen > allow");
    Press("systemAllow");
    ReachLessonsList();
    LogOut();
    EXPECT_EQ(TakeEvents().filter(QRegularExpression("^(?!sign_up)")).join(", "),
              "login method=guest, nt_start, nt_screen_shown, nt_screen_allow, nt_request, nt_allow, nt_complete, nt_screen_closed, "
              "account_delete, logout, login_screen_shown");
}

TEST_F(AnalyticsLife, ThePalaceIntroductionHasItsTwins) {
    StartAsGuest();
    SetFrameRate(15);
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
    EXPECT_EQ(events.value(events.indexOf("mpi_palace_enter") + 1), "palace_enter palace_id=the_town_house") << "the twin comes first";
}

TEST_F(AnalyticsLife, AnIntroductionThatIsLeftTellsOfItsResumeMistakeAndRestart) {
    StartAsGuest();
    SetFrameRate(15);
    OpenLesson("Think in pictures");
    PlayUpTo(3);
    Switch({.configurationPatch = {{"m", QJsonObject{{"i", QJsonObject{{"m", 1}}}}}}}); // a module without a palace stands in
    const QString third = "step_id=10103 step_type=multiple_choice_text", first = "step_id=10101 step_type=message";
    Restart();
    WaitFor("LessonResumePopup");
    TakeEvents();
    Press("resumeButton");
    WaitFor("header > steps");
    PlayStep(Answer::Wrong);
    EXPECT_THAT(TakeEvents().mid(0, 6), ElementsAre("mpi_lesson_resume", "mpi_lesson_step_3_start " + third, "lesson_resume lesson_id=101",
                                                    "lesson_step_start lesson_id=101 " + third, "mpi_lesson_mistake " + third,
                                                    "lesson_mistake lesson_id=101 " + third));
    CloseTutorialPopups();
    Press("header > menu");
    Press("Restart lesson");
    Press("Restart");
    WaitFor("Step 1/9");
    EXPECT_THAT(TakeEvents(), ElementsAre("mpi_lesson_restart", "mpi_lesson_step_1_start " + first, "lesson_restart lesson_id=101",
                                          "lesson_step_start lesson_id=101 " + first));
}

TEST_F(AnalyticsLife, AStartOnTheAppsOwnConfigurationIsReportedAsAnError) {
    Switch({.offline = {"/configuration"}});
    Start();
    WaitFor("AppOnboardingScreen");
    Quit();
    EXPECT_THAT(takeCalls(dataFolder).filter("Fallback"),
                ElementsAre("crashes log Fallback config used", "crashes exception Fallback config used false"));
}

struct WithoutServer final : Module {
    void PostConstruct() override { InjectionBinder->Rebind<accounts::IUserDataController, DataInMemory>(); }
};

// The whole app at rest on the project's configuration; the test plays the features' events.
class AnalyticsLifeReports : public StageTest {
protected:
    AnalyticsLifeReports() {
        start::lessons_list::startWithSettings<WithoutServer>(files.path());
        Storage::Write(files.filePath("resources/config"), Storage::Read(QUORVIA_CONTENT "/configuration.json").value());
        Corvane::Get<services::IConfigController>()->Load();
    }

    ~AnalyticsLifeReports() override { EXPECT_THAT(errors, IsEmpty()); }

    void StartAnalytics() { Corvane::Get<analytics::IAnalyticsController>()->Start(); }

    // Only the reports hear it, and no feature's commands.
    template <class... Ts> static void Play(const Event<Ts...>& event, const std::type_identity_t<Ts>&... values) {
        Corvane::Get<ICommandBinder>()->UnbindAll(event);
        Corvane::Get<IEventDispatcher>()->Dispatch(event, values...);
    }

    QStringList Calls() {
        device.Pause(true);
        return takeCalls(Storage::DataFolder());
    }

    QString Events() { return after("product event", Calls()).join(", "); }
};

TEST_F(AnalyticsLifeReports, TheFirstRunCountsEachPageOnce) {
    using namespace onboarding;
    StartAnalytics();
    StartAnalytics();
    EXPECT_EQ(Events(), "first_start, app_open");

    for (int page : {0, 1, 2, 1}) Play(AppOnboardingScreenEvent::StepShown, page);
    for (int finish : {0, 3, 1}) Play(AppOnboardingEvent::Finished, AppOnboardingFinishContext(finish));
    EXPECT_EQ(Events(), "ao_start, ao_step_1, ao_step_2, ao_step_3, ao_skip");

    records::QuizStepData content, summary;
    content.StepType = records::QuizStepType::Content;
    summary.StepType = records::QuizStepType::Summary;
    Play(QuizEvent::StepSet, 0, &content, nullptr);
    Play(QuizEvent::Started);
    for (int index : {1, 1}) Play(QuizEvent::StepSet, index, &summary, &content);
    Play(QuizEvent::StepSet, 2, nullptr, &summary);
    Play(QuizEvent::Finished);
    EXPECT_EQ(Events(), "quiz_step_1, quiz_summary_shown, quiz_complete");

    for (int showing = 0; showing < 2; ++showing) {
        Play(GuidedTourScreenEvent::Shown);
        Play(GuidedTourScreenEvent::Step, 1);
    }
    Play(GuidedTourScreenEvent::Skip);
    EXPECT_EQ(Events(), "gt_start, gt_step_1, gt_step_2, gt_start, gt_step_1, gt_skip");

    for (int status : {1, 3, 4}) Play(services::AppTransparencyEvent::AuthorizationStatusChanged, services::AppTransparencyStatus(status));
    EXPECT_EQ(Events(), "att_completed, att_restricted, att_completed, att_allowed, att_completed");
}

TEST_F(AnalyticsLifeReports, AReRecallTellsItsWindowAndWhatWasLost) {
    using palace::TransferPalacesEvent, palace::TransferStatus;
    StartAnalytics();
    Calls();
    const auto& milestones = Corvane::Get<services::IConfigController>()->Config().Transfer.Milestones;
    const QString room = "palace_id=the_town_house room_id=cloakroom transfer_milestone=";
    palace::TransferData transfer{.Id = "1#cloakroom", .LastReachedMilestoneData = &milestones[4], .MilestoneData = &milestones[2]};
    Play(TransferPalacesEvent::TransferStarted, transfer);
    EXPECT_EQ(Events(), "transfer_first_start " + room + "d3");

    transfer.Status = TransferStatus::PendingRecover;
    const qint64 now = Clock::Now().toSecsSinceEpoch(), hour = 3600;
    const std::pair<qint64, QString> windows[] = {
        {now + 8 * hour + 2, "grey"}, {now + 8 * hour, "orange"}, {now + 3 * hour, "red"}, {now - 1, "red"}, {-1, "unknown"}};
    for (const auto& [deadline, window] : windows) {
        transfer.RecoverDeadlineTimestamp = deadline;
        Play(TransferPalacesEvent::TransferStarted, transfer);
        EXPECT_EQ(Events(), "transfer_recover_start " + room + "d3 transfer_window=" + window);
    }

    transfer.Status = TransferStatus::Expired;
    Play(TransferPalacesEvent::TransferFinished, transfer, {});
    EXPECT_EQ(Events(), "transfer_progress_loss " + room + "d16, transfer_progress_loss " + room + "d7");
}

TEST_F(AnalyticsLifeReports, AVisitNamesPalaceModeAndRoom) {
    using namespace palace_engine;
    using Visit = MemoryPalaceEngineEvent;
    StartAnalytics();
    Calls();
    const auto engine = Corvane::Get<IMemoryPalaceEngine>();
    MemoryPalaceModeInfo recall(MemoryPalaceMode::SingleRoom);
    bool isInside = false;
    const auto listener = Make<Object>();
    Corvane::Get<IEventDispatcher>()->AddListener(Visit::PalaceEnterComplete, {listener.get(), [&] { isInside = true; }});
    engine->EnterPalace({"1", "Grand Hall 2", AssetBundleInfo::FromId("town-house"), {"cloakroom"}, recall.SetStartRoom("cloakroom")});
    waitingFrame = 0.04;
    FramesUntil([&] { return isInside; });
    Play(Visit::RecreateSingleRoomComplete, "cloakroom");
    Play(Visit::RecreateEntirePalaceComplete);
    for (const char* alias : {"no such room", "kitchen"}) Play(Visit::RoomUnlocked, alias);
    engine->Exit();
    FramesUntil([&] { return !engine->CurrentPalaceInfo(); });
    const QString palace = " palace_id=grand_hall_", room = palace + " palace_mode=singleroom room_id=cloakroom";
    EXPECT_THAT(after("product event", Calls()).filter("palace_id"),
                ElementsAre("palace_enter_intent" + palace, "palace_recreate_start" + room, "palace_enter" + palace,
                            "palace_recreate_complete" + room, "palace_recreate_complete" + palace + " palace_mode=singleroom",
                            "palace_room_unlock" + palace + " room_id=kitchen", "palace_exit" + palace));
}

TEST_F(AnalyticsLifeReports, WhatIsMissingIsLeftOutAndStopsNothing) {
    StartAnalytics();
    Calls();
    Play(learning::LessonEvent::NextStep);
    Play(learning::LessonEvent::StartSuccess);
    Play(palace::TransferPalacesEvent::TransferStarted, {.Id = "nowhere"});
    Play(learning::LessonEvent::Quit, {.Id = 801, .ModuleId = 8}, {});
    Play(learning::StreakEvent::LoseSuccess, 12);
    EXPECT_EQ(Events(), "mpi_lesson_exit, lesson_exit lesson_id=801, streak_lost streak_day=12");
}

TEST_F(AnalyticsLifeReports, TheOtherServicesHearOfTokenUpdateAndRepair) {
    using enum services::NotificationsTokenType;
    StartAnalytics();
    Calls();
    for (auto type : {IOSDeviceToken, MessagingDeviceToken}) Play(services::NotificationsEvent::TokenAdded, type, "token");
    Play(accounts::DevicesEvent::AppVersionUpdateDetected);
    Play(onboarding::AppOnboardingEvent::Finished, onboarding::AppOnboardingFinishContext::Skipped);
    accounts::UserStreakEntry repair;
    repair.StreakDay = 7;
    repair.DaysRepaired = 2;
    repair.RepairCost = 30;
    Play(learning::StreakEvent::RepairSuccess, repair);
    for (int status : {0, 1})
        Play(services::NotificationsEvent::AuthorizationStatusChanged, services::NotificationsAuthorizationStatus(status));
    const auto calls = Calls();
    EXPECT_THAT(after("attribution", calls), ElementsAre("uninstall_token", "update true", "event af_tutorial_completion"));
    EXPECT_THAT(after("product", calls),
                ElementsAre("event ao_skip", "property streak_day 7", "event streak_repair streak_day=7 streak_days_repaired=2 loci=30",
                            "event nt_deny", "event nt_complete"));
}

TEST_F(AnalyticsLifeReports, AServiceThatThrowsSilencesNoOther) {
    struct Broken final : ISocialAppEvents {
        void Initialize(const Callback<>&) override { throw std::runtime_error("broken"); }
        bool IsInitialized() const override { return false; }
        void SetAdvertiserTrackingEnabled(bool) override {}
        void SetAdvertiserIdCollectionEnabled(bool) override {}
        void SetAutoLogAppEventsEnabled(bool) override {}
        void ActivateApp() override {}
    };
    Corvane::Get<IInjectionBinder>()->RebindValue<ISocialAppEvents>(std::make_shared<Broken>());
    StartAnalytics();
    EXPECT_THAT(Calls(), testing::IsSupersetOf({"product event app_open", "attribution start"}));
}

TEST_F(AnalyticsLifeReports, FailuresAreRecordedTheUncaughtAtOnce) {
    StartAnalytics();
    Play(services::LoadingFailureEvent::Unexpected, std::make_exception_ptr(std::runtime_error("no start")));
    std::thread([] { Stage::Guard("worker", [] { throw std::runtime_error("uncaught"); }); }).join();
    errors.clear();
    EXPECT_THAT(after("crashes exception", takeCalls(Storage::DataFolder())),
                testing::IsSupersetOf({"no start false", "worker: uncaught true"}));
}

TEST_F(AnalyticsLifeReports, TheRecordStaysSmallAndKeepsTheNewest) {
    const auto product = Corvane::Get<IProductAnalytics>();
    product->SetCollectionEnabled(true);
    for (int number = 1; number <= 300; ++number) product->LogEvent(QString::number(number), {{"padding", QString(10'000, 'x')}});
    device.Pause(true);
    const auto record = Storage::Read(Storage::DataPath(Recorder::FileName)).value();
    EXPECT_LE(record.size(), Recorder::FileLimit);
    EXPECT_TRUE(record.startsWith("{\"call\""));
    EXPECT_TRUE(record.contains("\"300\""));
}
}
