/*
 * Sets up logging, adds the app's features and ties the context's life to the app's own events:
 * Started leads to Initialize, Stopped to Dispose, and the first screen shown takes the launch
 * picture away. What happens between those events is bound by the added modules, not here, so a
 * new feature joins by its own AddModule line. Logging is set before anything else, so that the
 * modules come up under the right levels.
 */
#include "start/root_module.h"
#include "accounts/account/account_module.h"
#include "accounts/auth/auth_module.h"
#include "accounts/avatar/avatar_module.h"
#include "accounts/customer_id/customer_id_module.h"
#include "accounts/developers/developers_module.h"
#include "accounts/devices/devices_module.h"
#include "accounts/support/support_module.h"
#include "accounts/user/user_module.h"
#include "accounts/user_data/user_data_module.h"
#include "analytics/analytics_module.h"
#include "engine_layer/logging.h"
#include "framework/core/mvcs_extension.h"
#include "learning/curriculum/lessons_list_module.h"
#include "learning/curriculum/lessons_states_module.h"
#include "learning/curriculum/modules_module.h"
#include "learning/hearts/hearts_module.h"
#include "learning/lessons/lesson_module.h"
#include "learning/loci/loci_module.h"
#include "learning/rate_app/rate_app_module.h"
#include "learning/streaks/streak_module.h"
#include "learning/tutorials/tutorial_module.h"
#include "lesson_screens/lesson_screens_module.h"
#include "lesson_screens/lesson_timer_module.h"
#include "lesson_screens/media_players_observer_module.h"
#include "onboarding/account_forms/account_forms_module.h"
#include "onboarding/app_onboarding/app_onboarding_module.h"
#include "onboarding/guided_tour/guided_tour_module.h"
#include "onboarding/quiz/quiz_module.h"
#include "onboarding/start_screens/start_screens_module.h"
#include "palace/catalogue/memory_palaces_module.h"
#include "palace/transfer/transfer_module.h"
#include "palace/visit/memory_palace_module.h"
#include "palace_engine/memory_palace_engine_module.h"
#include "profile/developers_menu/developers_menu_module.h"
#include "profile/main_menu/bottom_panel_module.h"
#include "profile/main_menu/top_panel_module.h"
#include "profile/peg_list/peg_list_module.h"
#include "profile/profile_module.h"
#include "services/app_event.h"
#include "services/audio/audio_module.h"
#include "services/camera/camera_module.h"
#include "services/config/config_module.h"
#include "services/deep_links/deep_links_module.h"
#include "services/platform/build_info.h"
#include "services/server/server_module.h"
#include "services/session/session_module.h"
#include "services/storage/storage_module.h"
#include "services/validation/validation_module.h"
#include "start/app_module.h"
#include "start/device_orientation_module.h"
#include "start/input_blocks_module.h"
#include "start/user_deletion_module.h"
#include "start/view/launch_picture.h"
#include "ui/hud/hud_module.h"
#include "ui/input/input_module.h"
#include "ui/permissions/permissions_module.h"
#include "ui/screens/screens_controller.h"
#include "ui/screens/screens_module.h"
#include "ui/themes/theme_module.h"
#include "ui/video/video_module.h"

namespace start {

void RootModule::PostConstruct() {
    SetLogging(services::BuildInfo::Get().IsSandboxBuild, services::BuildInfo::IsDebugBuild);
    // Ahead of the bindings below, because Initialize is sent once, and a feature that was added
    // later would miss it.
    AddFeatures();

    // No command runs here; the binding is there to pass the event on. Once drops it afterwards,
    // so Initialize opens the chain a single time per context.
    CommandBinder->Bind(ContextEvent::Started).OnComplete(services::AppEvent::Initialize).Once();
    // Only the first screen finds a launch picture to take away; the ones after it must not run
    // the command again.
    CommandBinder->Bind(ui::ScreenEvent::Shown).To<LaunchPictureLeaveCommand>().Once();
    CommandBinder->Bind(ContextEvent::Stopped).OnComplete(services::AppEvent::Dispose).Once();
}

// Static and free of injected objects, so it can be called with no context running. A release
// (false, false) prints nothing, records from Warning and flushes at 32; a sandbox (true, false)
// prints and records from Debug and flushes at 1. A debug build outside the sandbox gets Debug
// with 32.
void RootModule::SetLogging(bool isSandboxBuild, bool isDebugBuild) {
    const bool verbose = isSandboxBuild || isDebugBuild;
    const auto level = verbose ? LogLevel::Debug : LogLevel::Warning;
    Logging.Print = verbose;
    Logging.PrintLevel = level;
    // Recording and the file stay on in a release too; only the level changes, so warnings can
    // still be found in the log afterwards.
    Logging.Record = true;
    Logging.RecordLevel = level;
    Logging.SaveToFile = true;
    // At 1 every line is flushed as it comes; at 32 lines are gathered first, and the last few can
    // be lost in a crash.
    Logging.FlushThreshold = isSandboxBuild ? 1 : 32;
}

// The order counts: what several modules bind to one event runs in it.
void RootModule::AddFeatures() {
    // Mostly by name, but not to be sorted blindly: PermissionsModule stands before PegListModule,
    // and swapping them would change whose handler runs first on an event that both bind.
    AddModule<accounts::AccountModule>();
    AddModule<analytics::AnalyticsModule>();
    AddModule<AppModule>();
    AddModule<onboarding::AppOnboardingModule>();
    AddModule<services::AudioModule>();
    AddModule<accounts::AuthModule>();
    AddModule<accounts::AvatarModule>();
    AddModule<services::CameraModule>();
    AddModule<services::ConfigModule>();
    AddModule<accounts::CustomerIdModule>();
    AddModule<services::DeepLinksModule>();
    AddModule<accounts::DevelopersModule>();
    AddModule<DeviceOrientationModule>();
    AddModule<accounts::DevicesModule>();
    AddModule<onboarding::GuidedTourModule>();
    AddModule<learning::HeartsModule>();
    AddModule<ui::HUDModule>();
    AddModule<ui::InputModule>();
    AddModule<InputBlocksModule>();
    AddModule<learning::LessonModule>();
    AddModule<learning::LessonsStatesModule>();
    AddModule<lesson_screens::LessonTimerModule>();
    AddModule<learning::LociModule>();
    AddModule<lesson_screens::MediaPlayersObserverModule>();
    AddModule<palace::MemoryPalaceModule>();
    AddModule<palace::MemoryPalacesModule>();
    AddModule<learning::ModulesModule>();
    AddModule<ui::PermissionsModule>();
    AddModule<profile::PegListModule>();
    AddModule<onboarding::QuizModule>();
    AddModule<learning::RateAppModule>();
    AddModule<ui::ScreensModule>();
    AddModule<services::ServerModule>();
    AddModule<services::SessionModule>();
    AddModule<services::StorageModule>();
    AddModule<learning::StreakModule>();
    AddModule<accounts::SupportModule>();
    AddModule<ui::ThemeModule>();
    AddModule<palace::TransferModule>();
    AddModule<learning::TutorialModule>();
    AddModule<accounts::UserModule>();
    AddModule<accounts::UserDataModule>();
    AddModule<UserDeletionModule>();
    AddModule<services::ValidationModule>();
    // Out of the name order, at the end of this group: on a shared event it has its turn after the
    // modules above.
    AddModule<palace_engine::MemoryPalaceEngineModule>();

    // These only pair views with their mediators.
    AddModule<onboarding::StartScreensModule>();
    AddModule<onboarding::AccountFormsModule>();
    AddModule<learning::LessonsListModule>();
    AddModule<lesson_screens::LessonScreensModule>();
    AddModule<profile::BottomPanelModule>();
    AddModule<profile::DevelopersMenuModule>();
    AddModule<profile::ProfileModule>();
    AddModule<profile::TopPanelModule>();
    AddModule<ui::VideoModule>();
}
}
