/*
 * Turns events of screens, permissions, onboarding, the quiz and the guided tour into named
 * analytics events. PostConstruct subscribes once, and from then on the handlers work by
 * themselves. Sets of step indexes and one flag live as long as the object and silence repeats.
 * Steps count from zero in the code and from one in the event names.
 */
#include "analytics/internal/reports/app_reports.h"
#include "accounts/user/user_controller.h"
#include "engine_layer/app_controller.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/app_onboarding/app_onboarding_screen_event.h"
#include "onboarding/guided_tour/guided_tour_screen_event.h"
#include "onboarding/quiz/quiz_controller.h"
#include "services/app_transparency/app_transparency_controller.h"
#include "services/notifications/notifications_controller.h"
#include "ui/permissions/permission_events.h"
#include "ui/screens/screens_controller.h"

namespace analytics {

void AppReports::PostConstruct() {
    On(::AppEvent::Pause, [this](bool paused) {
        // Covers returns to the foreground; the opening at start-up is sent by
        // FirebaseAnalyticsProcessor::Start.
        if (!paused) Send(IProductAnalytics::EventAppOpen);
    });
    Report(accounts::UserEvent::DeleteSuccess, "account_delete");
    ReportScreens();
    ReportTracking();
    ReportNotifications();
    ReportOnboarding();
    ReportQuiz();
    ReportGuidedTour();
}

void AppReports::ReportScreens() {
    using Names = IProductAnalytics;
    On(ui::ScreenEvent::Shown, [this](const ui::ScreenBase* screen) {
        Send(Names::EventScreenView, {{Names::ParameterScreenName, screen->name}, {Names::ParameterScreenClass, screen->name}});
        // Screens are compared by address, so only the very objects in ui::Screens match, not
        // another screen with an equal name.
        if (screen == &ui::Screens::AppDataTracking) Send("att_screen_shown");
        if (screen == &ui::Screens::NotificationsRequest) Send("nt_screen_shown");
        if (screen == &ui::Screens::Login) Send("login_screen_shown");
    });
    On(ui::ScreenEvent::Hidden, [this](const ui::ScreenBase* screen) {
        if (screen == &ui::Screens::NotificationsRequest) Send("nt_screen_closed");
    });
}

void AppReports::ReportTracking() {
    using Status = services::AppTransparencyStatus;
    Report(ui::ATTEvent::AuthorisationStart, "att_start");
    Report(services::AppTransparencyEvent::AuthorizationRequesting, "att_request");
    On(services::AppTransparencyEvent::AuthorizationStatusChanged, [this](Status status) {
        // NotDetermined gives no verdict, yet att_completed still follows. Every other status
        // except Authorized counts as restricted.
        if (status != Status::NotDetermined) Send(status == Status::Authorized ? "att_allowed" : "att_restricted");
        Send("att_completed");
    });
}

void AppReports::ReportNotifications() {
    using Status = services::NotificationsAuthorizationStatus;
    Report(ui::NotificationsEvent::AuthorisationStart, "nt_start");
    Report(ui::NotificationsRequestScreenEvent::OnAllow, "nt_screen_allow");
    Report(ui::NotificationsRequestScreenEvent::OnLater, "nt_screen_dismiss");
    Report(services::NotificationsEvent::AuthorizationRequesting, "nt_request");
    On(services::NotificationsEvent::AuthorizationStatusChanged, [this](Status status) {
        // Unlike the tracking handler, this one sends nothing at all while the status is
        // undetermined.
        if (status == Status::NotDetermined) return;
        Send(status == Status::Authorized ? "nt_allow" : "nt_deny");
        Send("nt_complete");
    });
}

void AppReports::ReportOnboarding() {
    using Finish = onboarding::AppOnboardingFinishContext;
    On(onboarding::AppOnboardingScreenEvent::StepShown, [this](int index) {
        // The second member of insert's result is false for an index already seen, so going back
        // and forth sends nothing more. Index 0 gives ao_start and ao_step_1; index 3 gives
        // ao_step_4.
        if (!appOnboardingStepIndexes.insert(index).second) return;
        if (index == 0) Send("ao_start");
        Send(Format("ao_step_{0}", index + 1));
    });
    On(onboarding::AppOnboardingEvent::Finished, [this](Finish finish) {
        // The order of the two tests matters: None returns before the exchange and does not use up
        // the single report. The first real finish sets the flag, and later ones find it true.
        if (finish == Finish::None || std::exchange(appOnboardingFinished, true)) return;
        Send(finish == Finish::Finished ? "ao_complete" : "ao_skip");
    });
}

void AppReports::ReportQuiz() {
    using onboarding::QuizEvent;
    using Type = records::QuizStepType;
    On(QuizEvent::Started, [this] {
        // Claims index 0, so that a later StepSet with 0 does not send quiz_step_1 again.
        if (!quizStepIndexes.insert(0).second) return;
        Send("quiz_start");
        Send("quiz_step_1");
    });
    On(QuizEvent::StepSet, [this](int index, const records::QuizStepData* step, const records::QuizStepData*) {
        // The index is stored before the step is looked at, so a null step also counts as seen.
        if (!quizStepIndexes.insert(index).second || !step) return;
        // This is a range over the order of the enum: moving or inserting values there changes
        // which steps get a numbered event. Index 4 within the range gives quiz_step_5.
        if (step->StepType >= Type::None && step->StepType <= Type::Video) Send(Format("quiz_step_{0}", index + 1));
        if (step->StepType == Type::VideoPellam) Send("quiz_pellam_step_shown");
        if (step->StepType == Type::Summary) Send("quiz_summary_shown");
        if (step->StepType == Type::Loader) Send("quiz_loader_shown");
        if (step->StepType == Type::ThemeSelect) Send("quiz_theme_select_shown");
    });
    Report(QuizEvent::Finished, "quiz_complete");
}

void AppReports::ReportGuidedTour() {
    using Tour = onboarding::GuidedTourScreenEvent;
    // Two subscriptions to one event: showing the tour sends both names.
    Report(Tour::Shown, "gt_start");
    Report(Tour::Shown, "gt_step_1");
    On(Tour::Step, [this](int index) {
        // Index 1 gives gt_step_2, and coming back to it is silent.
        if (guidedTourIndexes.insert(index).second) Send(Format("gt_step_{0}", index + 1));
    });
    Report(Tour::Complete, "gt_complete");
    Report(Tour::Skip, "gt_skip");
}
}
