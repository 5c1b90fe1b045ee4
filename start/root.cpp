#include "start/root.h"
#include "accounts/auth/auth_module.h"
#include "framework/core/corvane.h"
#include "framework/engine_layer/torvik_app_extension.h"
#include "onboarding/account_forms/account_forms_module.h"
#include "onboarding/quiz/quiz_module.h"
#include "profile/profile_module.h"
#include "ui/hud/hud_module.h"
#include "ui/screens/screens_module.h"
#include "ui/settings/settings_module.h"
#include "ui/themes/theme_module.h"
#include "ui/ui_module.h"
#include "ui/widgets/widgets_module.h"

namespace start {

std::shared_ptr<IContext> makeRoot() {
    auto context = Corvane::Context();
    context->AddExtension<TorvikAppExtension>();
    context->AddModule<ui::UIModule>();
    context->AddModule<ui::WidgetsModule>();
    context->AddModule<ui::SettingsModule>();
    context->AddModule<ui::HUDModule>();
    context->AddModule<ui::ScreensModule>();
    context->AddModule<ui::ThemeModule>();
    context->AddModule<accounts::AuthModule>();
    context->AddModule<onboarding::QuizModule>();
    context->AddModule<onboarding::AccountFormsModule>();
    context->AddModule<profile::ProfileModule>();
    return context;
}
}
