/*
 * Binds events to chains of commands that take the app from its start to a signed-in user's main
 * screen and back to the log-in. The end of one chain sends the event of the next: Initialize,
 * Preload, a silent sign-in, three load phases, LoadComplete. A failure event leads to a failure
 * command that is given the event for another try. Offers and background work hang on main screens
 * being shown and are held back by flags in the module. PostConstruct only binds; nothing runs
 * until an event comes.
 */
#include "start/app_module.h"
#include "accounts/auth/auth_commands.h"
#include "accounts/auth/follow_up_commands.h"
#include "accounts/avatar/avatar_try_unload_command.h"
#include "accounts/customer_id/customer_id_load_command.h"
#include "accounts/user/user_commands.h"
#include "accounts/user_data/user_data_commands.h"
#include "analytics/analytics_controller.h"
#include "engine/device/memory.h"
#include "engine/scene/stage.h"
#include "engine_layer/coroutine_provider.h"
#include "learning/curriculum/curriculum_commands.h"
#include "learning/lessons/interruption_commands.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/lessons/lesson_event.h"
#include "learning/rate_app/rate_app_commands.h"
#include "learning/streaks/check_streak_lost_command.h"
#include "learning/streaks/streak_commands.h"
#include "onboarding/account_forms/suggest_account_linking_command.h"
#include "onboarding/app_onboarding/app_onboarding_commands.h"
#include "onboarding/guided_tour/guided_tour_commands.h"
#include "onboarding/quiz/quiz_commands.h"
#include "palace/catalogue/memory_palaces_commands.h"
#include "palace/transfer/transfer_commands.h"
#include "palace_engine/memory_palace_engine_event.h"
#include "services/app_transparency/app_transparency_initialize_command.h"
#include "services/audio/audio_commands.h"
#include "services/config/config_load_command.h"
#include "services/config/default_settings_commands.h"
#include "services/deep_links/reset_app_enter_deep_link_command.h"
#include "services/notifications/notifications_commands.h"
#include "services/platform/cloud_app.h"
#include "services/platform/torvik_services.h"
#include "services/settings/settings.h"
#include "services/settings/settings_commands.h"
#include "start/internal/app_commands.h"
#include "start/internal/app_loading_fail_command.h"
#include "start/internal/config_reload_command.h"
#include "start/internal/first_time_commands.h"
#include "start/internal/force_update_check_client_version_command.h"
#include "start/internal/maintenance_mode_check_command.h"
#include "start/internal/ui_assets_commands.h"
#include "ui/hud/hud.h"
#include "ui/permissions/permission_commands.h"
#include "ui/screens/main_screens.h"
#include "ui/screens/screen_commands.h"
#include "ui/themes/initialize_theme_command.h"

namespace start {

using accounts::AuthEvent;
using onboarding::AppOnboardingScreenMode;
using services::AppEvent;
using ui::Screens;

// Events for the retry paths. Preload reloads the configuration and starts the preload chain
// again; Recheck also runs the two checks, then goes back to the step that failed.
struct RetryEvent {
    inline static constexpr Event<> Preload{type<RetryEvent>, "Preload"};
    inline static constexpr Event<> Recheck{type<RetryEvent>, "Recheck"};
    inline static constexpr Event<> RecheckComplete{type<RetryEvent>, "RecheckComplete"};
    inline static constexpr Event<std::exception_ptr> RecheckFail{type<RetryEvent>, "RecheckFail"};
};

void AppModule::PostConstruct() {
    BindInitialize();
    BindPreload();
    BindRecheck();
    BindFirstTimeExperience();
    BindLoad();
    BindLoadComplete();
    BindFollowUps();
    BindUnload();
}

void AppModule::BindRetry(const Event<std::exception_ptr>& failure, const Event<>& retry) {
    CommandBinder->Bind(failure).To<AppLoadingFailCommand>(retry);
}

// Keeps the failed step in afterRecheck and sends the retry through Recheck. If LoadPhase2 fails,
// the way back is Recheck, RecheckComplete, LoadPhase2. There is one slot, so a later failure
// replaces an earlier one. The retry event is captured by value, since the binding outlives this
// call.
void AppModule::BindCheckedRetry(const Event<std::exception_ptr>& failure, const Event<>& retry) {
    CommandBinder->Bind(failure).To<ActionCommand>([this, retry] { afterRecheck = retry; }).To<AppLoadingFailCommand>(RetryEvent::Recheck);
}

// Whoever started without a network holds the app's own configuration, which knows of no maintenance and no update.
void AppModule::BindRecheck() {
    // In sequence, because the two checks have to judge by the configuration that has just been
    // loaded.
    CommandBinder->Bind(RetryEvent::Recheck)
        .To<ConfigReloadCommand>()
        .To<MaintenanceModeCheckCommand>()
        .To<ForceUpdateCheckClientVersionCommand>()
        .InSequence()
        .OnComplete(RetryEvent::RecheckComplete)
        .OnFail(RetryEvent::RecheckFail);
    CommandBinder->Bind(RetryEvent::RecheckComplete).To<ActionCommand>([this] { InjectionBinder->Get<IEventBus>()->Add(afterRecheck); });
    // A failed recheck leaves afterRecheck alone, so the next try still ends at the right step.
    BindRetry(RetryEvent::RecheckFail, RetryEvent::Recheck);
}

// The binding is dropped on completion only: after InitializeFail the retry sends Initialize again
// and has to find it there.
void AppModule::BindInitialize() {
    CommandBinder->Bind(AppEvent::Initialize)
        .To<AppInitializeCommand>()
        .To<AssetsLoadUICommand>()
        .To<ActionCommand>([this] { Stage::Post(Callback<>(this, &AppModule::PrepareSplash)); }) // while the local server starts
        .To<services::TorvikServicesInitializeCommand>()
        .To<services::CloudAppInitializeCommand>()
        .To<services::ConfigLoadCommand>()
        .To<services::InitializeAndLoadDeviceSettingsCommand>(services::Settings::All)
        .OnComplete(AppEvent::InitializeComplete)
        .OnFail(AppEvent::InitializeFail)
        .Once(UnbindOnComplete);
    CommandBinder->Bind(AppEvent::InitializeComplete).OnComplete(AppEvent::Preload);
    BindRetry(AppEvent::InitializeFail, AppEvent::Initialize);

    // The bundle loads beside the chain and may fail at any point of it, so it is tried again by itself.
    uiFailureBinding = CommandBinder->Bind(AssetsEvent::BundleLoadingFail)
                           .TriggerCondition(&UIAssets::IsFailure)
                           .TriggerCondition([this](auto&, auto&) { return !uiFailureBinding->IsExecuting(); })
                           .To<AppLoadingFailCommand>(std::make_exception_ptr(std::runtime_error("UI loading error")), UIAssets::Reload);
    CommandBinder->Bind(UIAssets::Reload).To<AssetsLoadUICommand>();
}

// Gets the splash screen's instance early, before SplashScreenShowCommand needs it in the preload
// chain.
void AppModule::PrepareSplash() { InjectionBinder->Get<ui::UIControlsController>()->GetInstance(Screens::Splash); }

// Theme and sound are set up before the splash appears. The maintenance and version checks come
// last, so no sign-in is tried until both have let the app through.
void AppModule::BindPreload() {
    CommandBinder->Bind(AppEvent::Preload)
        .To<services::TrySetThemeSettingCommand>()
        .To<ui::InitializeThemeCommand>()
        .To<services::AudioInitializeCommand>()
        .To<services::AudioSyncWithSettingsCommand>()
        .To<ui::SplashScreenShowCommand>()
        .To<accounts::CustomerIdLoadCommand>()
        .To<analytics::AnalyticsStartCommand>()
        .To<services::AppTransparencyInitializeCommand>(services::AppTransparencySettings::DelayAuthorization)
        .To<services::NotificationsInitializeCommand>(services::NotificationsSettings::DelayAuthorization |
                                                      services::NotificationsSettings::RegisterForRemoteNotifications)
        .To<MaintenanceModeCheckCommand>()
        .To<ForceUpdateCheckClientVersionCommand>()
        .InSequence()
        .OnComplete(AppEvent::PreloadComplete)
        .OnFail(AppEvent::PreloadFail)
        .Once(UnbindOnComplete);
    CommandBinder->Bind(AppEvent::PreloadComplete).OnComplete(AppEvent::PreloadSubStream1);
    // Preload holds both checks itself, so its retry needs only a fresh configuration first, not
    // the longer Recheck.
    BindRetry(AppEvent::PreloadFail, RetryEvent::Preload);
    CommandBinder->Bind(RetryEvent::Preload).To<ConfigReloadCommand>().OnComplete(AppEvent::Preload);

    // There are three ways out: success leads to Load, a fail to the first-time experience, an
    // error to a checked retry that sends this event again. So this binding must outlast its first
    // run.
    CommandBinder->Bind(AppEvent::PreloadSubStream1).To<accounts::TryAuthenticateSilentlyCommand>();
    // Who has skipped the onboarding towards the log-in is no beginner, and gets no other when the session has ended.
    CommandBinder->Bind(AuthEvent::LogInSuccess).And(AuthEvent::SignUpSuccess).To<onboarding::AppOnboardingSaveStateCommand>();
    // Whoever signs in over a running session must get nothing of the user before.
    UnloadUser(CommandBinder->Bind(AuthEvent::LogInSuccess).And(AuthEvent::SignUpSuccess).TriggerCondition([this] {
        return HasUser();
    })).To<ui::ScreenDestroyAllCommand>(&Screens::MicroLessons);
    CommandBinder->Bind(AuthEvent::SilentLogInSuccess)
        .And(AuthEvent::LogInSuccess)
        .And(AuthEvent::SignUpSuccess)
        .OnComplete(AppEvent::Load);
    // Once, so a later fail in the same run does not start the onboarding again.
    CommandBinder->Bind(AuthEvent::SilentLoginFail).OnComplete(AppEvent::StartFTUE).Once();
    BindCheckedRetry(AuthEvent::SilentLoginError, AppEvent::PreloadSubStream1);
}

// Skipping the onboarding breaks its binding, and so does going back from the quiz's first step.
void AppModule::BindFirstTimeExperience() {
    // The quiz assets start loading here, and QuizAssetsWaitCommand in the next chain waits for
    // them.
    CommandBinder->Bind(AppEvent::StartFTUE)
        .To<onboarding::DispatchAppOnboardingStartCommand>(AppOnboardingScreenMode::Default)
        .To<onboarding::QuizAssetsPreloadCommand>()
        .Once();
    // The state is saved after the quiz step, so a break before that goes to OnboardingBroke with
    // nothing saved by this chain. The binding stays, since OnboardingRestart may lead back into
    // it.
    CommandBinder->Bind(AppEvent::OnboardingStart)
        .To<onboarding::AppOnboardingTryShowCommand>()
        .To<WaitUIAssetsCommand>()
        .To<onboarding::QuizAssetsWaitCommand>()
        .To<onboarding::QuizTryShowBeforeLoginCommand>()
        .To<onboarding::AppOnboardingSaveStateCommand>()
        .To<ui::ScreensCleanHistoryCommand>()
        .InSequence()
        .OnBreak(AppEvent::OnboardingBroke)
        .OnComplete(AppEvent::OnboardingComplete);
    // Decides what follows a break. If the handler completes, the flow goes on like a finished
    // onboarding; if it breaks in turn, onboarding opens at its last step.
    CommandBinder->Bind(AppEvent::OnboardingBroke)
        .To<HandleOnboardingFlowBrokeCommand>()
        .To<ui::ScreensCleanHistoryCommand>()
        .InSequence()
        .OnBreak(AppEvent::OnboardingRestart)
        .OnComplete(AppEvent::OnboardingComplete);
    CommandBinder->Bind(AppEvent::OnboardingRestart).To<onboarding::DispatchAppOnboardingStartCommand>(AppOnboardingScreenMode::LastStep);
    CommandBinder->Bind(AppEvent::OnboardingComplete).To<WaitUIAssetsCommand>().To<HandlePostOnboardingLoginCommand>().InSequence();
}

void AppModule::BindLoad() {
    // Loading is cut into phases with a failure event each, so a retry repeats only the phase that
    // failed: if phase 3 fails, the user is not logged in a second time.
    CommandBinder->Bind(AppEvent::Load).OnComplete(AppEvent::LoadPhase1);

    CommandBinder->Bind(AppEvent::LoadPhase1)
        .To<WaitUIAssetsCommand>()
        .To<onboarding::TrySetUserNameFromQuizCommand>()
        .To<accounts::SetUserNameIfEmpty>()
        .InSequence()
        .OnComplete(AppEvent::LoadPhase1Complete)
        .OnFail(AppEvent::LoadPhase1Fail);
    CommandBinder->Bind(AppEvent::LoadPhase1Complete).OnComplete(AppEvent::LoadPhase2);
    BindCheckedRetry(AppEvent::LoadPhase1Fail, AppEvent::LoadPhase1);

    CommandBinder->Bind(AppEvent::LoadPhase2)
        .To<accounts::UserLogInCommand>()
        .To<accounts::UserDataLoadCommand>()
        .To<ui::ControlPrepareCommand>(&Screens::MicroLessons) // the server is at work meanwhile
        .OnComplete(AppEvent::LoadPhase2Complete)
        .OnFail(AppEvent::LoadPhase2Fail);
    CommandBinder->Bind(AppEvent::LoadPhase2Complete).OnComplete(AppEvent::LoadPhase3);
    BindCheckedRetry(AppEvent::LoadPhase2Fail, AppEvent::LoadPhase2);

    // A function and not a value: when this is bound no user is loaded yet, and phase 2 has to
    // come first.
    auto userId = [this] { return QString::number(InjectionBinder->Get<accounts::IUserController>()->User()->Id); };
    CommandBinder->Bind(AppEvent::LoadPhase3)
        .To<onboarding::GuidedTourAssetsPreloadCommand>()
        .To<services::LoadUserSettingsCommand>(userId)
        .To<learning::CurriculumLoadDataCommand>()
        .To<palace::TransferInitializeCommand>()
        .To<learning::StreakInitializeCommand>()
        .To<ui::ControlPrepareCommand>(&ui::HUD::TopPanelPhones)
        .To<ui::ControlPrepareCommand>(&ui::HUD::BottomPanelPhones)
        .OnComplete(AppEvent::LoadPhase3Complete)
        .OnFail(AppEvent::LoadPhase3Fail);
    CommandBinder->Bind(AppEvent::LoadPhase3Complete).OnComplete(AppEvent::LoadComplete);
    BindCheckedRetry(AppEvent::LoadPhase3Fail, AppEvent::LoadPhase3);
}

// The guided tour and an interrupted timer lesson break this sequence when they lead somewhere else.
void AppModule::BindLoadComplete() {
    // Assets come first, then the permission requests, then whatever may lead elsewhere.
    // GuidedTourAssetsWaitCommand waits for what phase 3 began to load. MicroLessons is shown
    // last, when nothing before it has broken the chain. The binding stays for the next user who
    // signs in.
    CommandBinder->Bind(AppEvent::LoadComplete)
        .To<services::SettingsSetDefaultVideoSettingsCommand>()
        .To<services::SettingsSetDefaultGraphicsSettingsCommand>()
        .To<learning::ModulesPreloadUIAssetsCommand>()
        .To<palace::TransferPreviewsPreloadUIAssetsCommand>()
        .To<palace::MemoryPalacesPreloadUIAssetsCommand>()
        .To<services::AudioSyncWithSettingsCommand>()
        .To<ui::ATTRequestAuthorizationCommand>()
        .To<ui::NotificationsRequestAuthorizationCommand>()
        .To<onboarding::GuidedTourAssetsWaitCommand>()
        .To<onboarding::TutorialTryShowGuidedTourCommand>()
        .To<learning::CheckTimerLessonWasInterruptedCommand>()
        .To<ui::ScreenShowCommand>(&Screens::MicroLessons, ui::Transition::RightToLeft)
        .InSequence();
}

// What is offered when a main screen appears: after a sign-in, after a lesson, after a palace.
void AppModule::BindFollowUps() {
    auto isMainScreen = [this](const ui::ScreenBase* screen) {
        if (!HasUser()) return false; // it was still sliding in when they were logged out
        return ui::isMainScreen(screen);
    };

    // The start, a lesson with its films and a palace leave much behind. It is cleared away on a main screen.
    for (const auto& event : {learning::LessonEvent::StartSuccess, learning::LessonEvent::ResumeSuccess,
                              palace_engine::MemoryPalaceEngineEvent::PalaceEnterComplete})
        CommandBinder->Bind(event).To<ActionCommand>([this] {
            // Tidying left from the last main screen is stopped, so it does not run during the
            // lesson or the palace. The flag has it begin anew afterwards.
            hasMuchToTidy = true;
            InjectionBinder->Get<ICoroutineProvider>()->StopCoroutine(tidying);
        });
    // The second condition clears the flag as it reads it, so one lesson leads to one tidying. It
    // belongs after isMainScreen: run first, it would spend the flag on a screen that does no
    // tidying.
    CommandBinder->Bind(ui::ScreenEvent::Shown)
        .TriggerCondition(isMainScreen)
        .TriggerCondition([this](auto) { return std::exchange(hasMuchToTidy, false); })
        .To<ActionCommand>([this] { tidying = InjectionBinder->Get<ICoroutineProvider>()->StartCoroutine(this, returnFreeMemoryAtRest); });

    CommandBinder->Bind(ui::ScreenEvent::Shown).TriggerCondition(isMainScreen).To<ActionCommand>([this] {
        const auto coroutines = InjectionBinder->Get<ICoroutineProvider>();
        // Moving between main screens starts the routine over, so no two of them run together.
        coroutines->StopCoroutine(preparing);
        preparing = coroutines->StartCoroutine(this, [this] { return PrepareMainScreens(); });
    });

    // Kept in a member before its conditions are added, because one of them asks it whether it is
    // running, and EndFollowUps breaks it.
    appEnterFlowBinding = CommandBinder->Bind(ui::ScreenEvent::Shown);
    // The offers at the start, once for each signed-in user. The flag is set only at the end, so
    // IsExecuting covers the time between, when a main screen may be shown again. A break counts
    // as the end too, and the offers after it are dropped.
    appEnterFlowBinding->TriggerCondition(isMainScreen)
        .TriggerCondition([this](auto) { return !appEnterFlowExecuted && !appEnterFlowBinding->IsExecuting(); })
        .To<learning::CheckStreakLostCommand>()
        .To<onboarding::QuizTryShowAfterIntroLessonCommand>()
        .To<accounts::TryFinaliseVerificationOnAppStartCommand>()
        .To<learning::RateAppCheckPendingRewardCommand>()
        .To<learning::RateAppTryShowPopupCommand>()
        .To<learning::CheckLessonWasInterruptedCommand>()
        .To<onboarding::SuggestAccountLinkingCommand>(false)
        .To<accounts::SuggestEmailVerificationCommand>()
        .InSequence()
        .OnComplete(AppEvent::MainSequenceComplete)
        .OnBreak(AppEvent::MainSequenceComplete);
    // Not simply true: a log-out breaks the chain as well, and if this comes after the user has
    // gone, the flag must stay false for the next one.
    CommandBinder->Bind(AppEvent::MainSequenceComplete).To<ActionCommand>([this] { appEnterFlowExecuted = HasUser(); });
    // A lesson may come before the first main screen. Whoever has just quit it is not asked to go on with it.
    CommandBinder->Bind(learning::LessonEvent::Quit).To<ActionCommand>([this] {
        if (!appEnterFlowExecuted) InjectionBinder->Get<learning::ILessonController>()->ClearInterruptedLessonInfo();
    });

    // Held back until the offers at the start are done, so the two flows do not overlap. The first
    // command sets the flag, which keeps the next main screen from starting this again; a started
    // or resumed lesson clears it below.
    CommandBinder->Bind(ui::ScreenEvent::Shown)
        .TriggerCondition(isMainScreen)
        .TriggerCondition(
            [this](auto) { return !lessonFinishedFlowExecuted && appEnterFlowExecuted && !appEnterFlowBinding->IsExecuting(); })
        .To<ActionCommand>([this] { lessonFinishedFlowExecuted = true; })
        .To<onboarding::QuizTryShowAfterIntroLessonCommand>()
        .To<onboarding::SuggestAccountLinkingCommand>(true)
        .InSequence();
    CommandBinder->Bind(learning::LessonEvent::StartSuccess).And(learning::LessonEvent::ResumeSuccess).To<ActionCommand>([this] {
        lessonFinishedFlowExecuted = false;
    });

    CommandBinder->Bind(ui::ScreenEvent::Shown)
        .TriggerCondition(isMainScreen)
        .TriggerCondition([this](auto) { return !postMindPalaceFlowExecuted && appEnterFlowExecuted; })
        .To<ActionCommand>([this] { postMindPalaceFlowExecuted = true; })
        .To<onboarding::SuggestAccountLinkingCommand>(false)
        .InSequence();
    // A palace entered as part of a lesson does not count, as a lesson has its own offers.
    CommandBinder->Bind(palace_engine::MemoryPalaceEngineEvent::PalaceEnterComplete)
        .TriggerCondition([this] { return !InjectionBinder->Get<learning::ILessonController>()->IsInLesson(); })
        .To<ActionCommand>([this] { postMindPalaceFlowExecuted = false; });
}

// While the user looks at one: a tap on another's tab has only to show it.
Routine AppModule::PrepareMainScreens() {
    // One screen every half second, so the work is spread out: a third screen is prepared 1.5
    // seconds after the start. The test follows each wait, since the user may have left meanwhile;
    // the next main screen then starts the routine again.
    for (const auto* screen : ui::mainScreens) {
        co_await Seconds(0.5);
        if (!ui::isOnMainScreen(*InjectionBinder->Get<ui::IScreensController>())) co_return;
        InjectionBinder->Get<ui::UIControlsController>()->GetInstance(*screen);
    }
}

bool AppModule::HasUser() const {
    // Either one is enough, so a session half loaded or half unloaded still counts as one to be
    // cleared.
    return InjectionBinder->Get<accounts::IUserController>()->IsLoaded() ||
           InjectionBinder->Get<accounts::IUserDataController>()->IsLoaded();
}

// What they were being offered neither stays nor comes.
void AppModule::EndFollowUps() {
    // The chain is broken before the popups are closed; otherwise closing one could let it go on
    // to the next offer. The flag is reset after the break, because the break sends
    // MainSequenceComplete, which may set it.
    CommandBinder->Break(*appEnterFlowBinding);
    InjectionBinder->Get<ui::IPopupController>()->Clear();
    appEnterFlowExecuted = false;
}

// Adds the steps that clear away a user to the given binding and returns it, so that the caller
// can add its own after them. A log-out and a sign-in over a running session share it. The offers
// end first; the user and the user's data go last, so the steps before can still reach them.
CommandBinding<> AppModule::UnloadUser(CommandBinding<> binding) {
    return binding.To<ActionCommand>([this] { EndFollowUps(); })
        .To<onboarding::AppOnboardingResetRuntimeStateCommand>()
        .To<accounts::AvatarTryUnloadCommand>()
        .To<learning::LessonsStatesUnloadCommand>()
        .To<learning::CurriculumDataUnloadCommand>()
        .To<learning::StreakDataUnloadCommand>()
        .To<services::ResetAppEnterDeepLinkCommand>()
        .To<services::UnloadUserSettingsCommand>()
        .To<services::NotificationsClearCommand>(services::NotificationState::Scheduled)
        .To<accounts::UserLogOutCommand>()
        .To<accounts::UserDataUnloadCommand>()
        .InSequence();
}

void AppModule::BindUnload() {
    // The history is emptied so that going back cannot reach a screen of the former user. Login is
    // shown before the others are destroyed, so that none is taken away while it is on display.
    UnloadUser(CommandBinder->Bind(AppEvent::UnloadStart))
        .To<ui::ScreensCleanHistoryCommand>()
        .To<ui::ScreenShowCommand>(&Screens::Login, ui::Transition::RightToLeft)
        .To<ui::ScreenDestroyAllCommand>(&Screens::MicroLessons)
        .To<ui::ScreenDestroyAllCommand>(&Screens::MemoryPalaces)
        .To<ui::ScreenDestroyAllCommand>(&Screens::Transfer)
        .To<ui::ScreenDestroyAllCommand>(&Screens::Profile)
        .To<ui::DestroyInactiveScreensCommand>()
        .OnComplete(AppEvent::UnloadComplete);
}
}
