/*
 * Plays the features' events and checks which calls reach the analytics, attribution and crash
 * services. A test starts the analytics, dispatches events through Play() and compares the
 * recorded calls with the expected lines. Reading takes the calls away, so a check sees what came
 * since the last one, and a bare Calls() drops what the start itself reported. One test walks
 * through a real palace, where the engine sends events itself, and the last one drives the product
 * service directly to check the size of the record.
 */
#include <thread>
#include "accounts/devices/devices_controller.h"
#include "analytics/analytics_controller.h"
#include "learning/lessons/lesson_event.h"
#include "learning/streaks/streak_event.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/app_onboarding/app_onboarding_screen_event.h"
#include "onboarding/guided_tour/guided_tour_screen_event.h"
#include "onboarding/quiz/quiz_controller.h"
#include "palace/transfer/transfer_event.h"
#include "palace_engine/memory_palace_engine.h"
#include "palace_engine/memory_palace_engine_event.h"
#include "services/app_transparency/app_transparency_controller.h"
#include "services/loading_failure_event.h"
#include "services/notifications/notifications_controller.h"
#include "tests/support/app_fixture.h"
#include "tests/support/recorded_calls.h"

namespace analytics::reports_test {
using testing::ElementsAre;

// The test plays the features' events.
class AnalyticsLifeReports : public start::AppAtRest {
protected:
    AnalyticsLifeReports() { Configure(); }

    void StartAnalytics() { Get<IAnalyticsController>()->Start(); }

    // Only the reports hear it, and no feature's commands.
    template <class... Ts> static void Play(const Event<Ts...>& event, const std::type_identity_t<Ts>&... values) {
        // The bindings stay removed for the rest of the test. The values' types come from the
        // event alone, so a caller may pass a literal or a braced value such as {.Id = "nowhere"}.
        Get<ICommandBinder>()->UnbindAll(event);
        Get<IEventDispatcher>()->Dispatch(event, values...);
    }

    QStringList Calls() {
        device.Pause(true);
        return takeCalls(Storage::DataFolder());
    }

    // Keeps the calls that begin with "product event" and cuts that prefix off: "product event
    // app_open" becomes "app_open".
    QString Events() { return after("product event", Calls()).join(", "); }
};

TEST_F(AnalyticsLifeReports, TheFirstRunCountsEachPageOnce) {
    using namespace onboarding;
    StartAnalytics();
    StartAnalytics();
    EXPECT_EQ(Events(), "first_start, app_open");

    // Page 1 is shown again after page 2 and adds no line. Of the three ways to finish, one gives
    // a product event, ao_skip.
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

    // A tour shown again starts again, so gt_start and gt_step_1 come twice, while gt_step_2 is
    // expected once.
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
    const auto& milestones = Get<services::IConfigController>()->Config().Transfer.Milestones;
    const QString room = "palace_id=the_town_house room_id=cloakroom transfer_milestone=";
    // The part of the id before # leads to the palace, and the part after it is the room. The
    // current milestone is milestones[2], reported as d3, although milestones[4] was reached
    // before.
    palace::TransferData transfer{.Id = "1#cloakroom", .LastReachedMilestoneData = &milestones[4], .MilestoneData = &milestones[2]};
    Play(TransferPalacesEvent::TransferStarted, transfer);
    EXPECT_EQ(Events(), "transfer_first_start " + room + "d3");

    transfer.Status = TransferStatus::PendingRecover;
    const qint64 now = Clock::Now().toSecsSinceEpoch(), hour = 3600;
    // A deadline exactly on a limit falls into the more urgent window: 8 hours left is orange, 3
    // hours left is red. The 2 extra seconds keep the first case above 8 hours even if the clock
    // moves on by one meanwhile. A deadline just past is still red, but -1 gives unknown.
    const std::pair<qint64, QString> windows[] = {
        {now + 8 * hour + 2, "grey"}, {now + 8 * hour, "orange"}, {now + 3 * hour, "red"}, {now - 1, "red"}, {-1, "unknown"}};
    for (const auto& [deadline, window] : windows) {
        transfer.RecoverDeadlineTimestamp = deadline;
        Play(TransferPalacesEvent::TransferStarted, transfer);
        EXPECT_EQ(Events(), "transfer_recover_start " + room + "d3 transfer_window=" + window);
    }

    transfer.Status = TransferStatus::Expired;
    // What is lost is each milestone above the current one, from the last reached down:
    // milestones[4] is d16 and milestones[3] is d7, while milestones[2], d3, is kept.
    Play(TransferPalacesEvent::TransferFinished, transfer, {});
    EXPECT_EQ(Events(), "transfer_progress_loss " + room + "d16, transfer_progress_loss " + room + "d7");
}

TEST_F(AnalyticsLifeReports, AVisitNamesPalaceModeAndRoom) {
    using namespace palace_engine;
    using Visit = MemoryPalaceEngineEvent;
    StartAnalytics();
    Calls();
    const auto engine = Get<IMemoryPalaceEngine>();
    MemoryPalaceModeInfo recall(MemoryPalaceMode::SingleRoom);
    bool isInside = false;
    const auto listener = Make<Object>();
    Get<IEventDispatcher>()->AddListener(Visit::PalaceEnterComplete, {listener.get(), [&] { isInside = true; }});
    engine->EnterPalace({"1", "Grand Hall 2", AssetBundleInfo::FromId("town-house"), {"cloakroom"}, recall.SetStartRoom("cloakroom")});
    waitingFrame = 0.04;
    FramesUntil([&] { return isInside; });
    Play(Visit::RecreateSingleRoomComplete, "cloakroom");
    Play(Visit::RecreateEntirePalaceComplete);
    for (const char* alias : {"no such room", "kitchen"}) Play(Visit::RoomUnlocked, alias);
    engine->Exit();
    FramesUntil([&] { return !engine->CurrentPalaceInfo(); });
    // The palace's name is put in lower case, its spaces become underscores and its digit goes:
    // "Grand Hall 2" gives grand_hall_.
    const QString palace = " palace_id=grand_hall_", room = palace + " palace_mode=singleroom room_id=cloakroom";
    EXPECT_THAT(after("product event", Calls()).filter("palace_id"),
                ElementsAre("palace_enter_intent" + palace, "palace_recreate_start" + room, "palace_enter" + palace,
                            "palace_recreate_complete" + room, "palace_recreate_complete" + palace + " palace_mode=singleroom",
                            "palace_room_unlock" + palace + " room_id=kitchen", "palace_exit" + palace));
}

TEST_F(AnalyticsLifeReports, WhatIsMissingIsLeftOutAndStopsNothing) {
    StartAnalytics();
    Calls();
    // With no lesson or known transfer to tell about, these first three give no event. The two
    // after them must still be reported, each with the values it has.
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
    // Skipping the onboarding is ao_skip for the product service, yet af_tutorial_completion for
    // attribution.
    Play(onboarding::AppOnboardingEvent::Finished, onboarding::AppOnboardingFinishContext::Skipped);
    accounts::UserStreakEntry repair;
    repair.StreakDay = 7;
    repair.DaysRepaired = 2;
    repair.RepairCost = 30;
    Play(learning::StreakEvent::RepairSuccess, repair);
    for (int status : {0, 1})
        Play(services::NotificationsEvent::AuthorizationStatusChanged, services::NotificationsAuthorizationStatus(status));
    // One read serves both checks, because a second would find the calls already taken.
    const auto calls = Calls();
    EXPECT_THAT(after("attribution", calls), ElementsAre("uninstall_token", "update true", "event af_tutorial_completion"));
    EXPECT_THAT(after("product", calls),
                ElementsAre("event ao_skip", "property streak_day 7", "event streak_repair streak_day=7 streak_days_repaired=2 loci=30",
                            "event nt_deny", "event nt_complete"));
}

TEST_F(AnalyticsLifeReports, AServiceThatThrowsSilencesNoOther) {
    // Fails as soon as it is initialized. It must be bound before the analytics start, since that
    // is when the throw has to be contained.
    struct Broken final : ISocialAppEvents {
        void Initialize(const Callback<>&) override { throw std::runtime_error("broken"); }
        bool IsInitialized() const override { return false; }
        void SetAdvertiserTrackingEnabled(bool) override {}
        void SetAdvertiserIdCollectionEnabled(bool) override {}
        void SetAutoLogAppEventsEnabled(bool) override {}
        void ActivateApp() override {}
    };
    Get<IInjectionBinder>()->RebindValue<ISocialAppEvents>(std::make_shared<Broken>());
    StartAnalytics();
    EXPECT_THAT(Calls(), testing::IsSupersetOf({"product event app_open", "attribution start"}));
}

TEST_F(AnalyticsLifeReports, FailuresAreRecordedTheUncaughtAtOnce) {
    StartAnalytics();
    Play(services::LoadingFailureEvent::Unexpected, std::make_exception_ptr(std::runtime_error("no start")));
    std::thread([] { Stage::Guard("worker", [] { throw std::runtime_error("uncaught"); }); }).join();
    errors.clear();
    // There is no pause before this read, so the failures must be in the data folder already. The
    // last word of a line tells whether the failure was uncaught.
    EXPECT_THAT(after("crashes exception", takeCalls(Storage::DataFolder())),
                testing::IsSupersetOf({"no start false", "worker: uncaught true"}));
}

TEST_F(AnalyticsLifeReports, TheRecordStaysSmallAndKeepsTheNewest) {
    const auto product = Get<IProductAnalytics>();
    product->SetCollectionEnabled(true);
    // 300 events with 10,000 characters of padding each make 3 million characters, so the test
    // means something as long as Recorder::FileLimit is below that.
    for (int number = 1; number <= 300; ++number) product->LogEvent(QString::number(number), {{"padding", QString(10'000, 'x')}});
    device.Pause(true);
    const auto record = Storage::Read(Storage::DataPath(Recorder::FileName)).value();
    EXPECT_LE(record.size(), Recorder::FileLimit);
    // Old entries must go whole: a cut in the middle of one would leave a file that does not begin
    // with an entry.
    EXPECT_TRUE(record.startsWith("{\"call\""));
    EXPECT_TRUE(record.contains("\"300\""));
}
}
