#include "start/root.h"
#include "framework/core/corvane.h"
#include "framework/engine_layer/torvik_app_extension.h"
#include "start/root_module.h"
#include "ui/app_transparency/app_transparency_module.h"
#include "ui/notifications/notifications_module.h"
#include "ui/settings/settings_module.h"
#include "ui/ui_module.h"
#include "ui/widgets/widgets_module.h"

namespace start {

std::shared_ptr<IContext> makeRoot() {
    auto context = Corvane::Context();
    context->AddExtension<TorvikAppExtension>();
    context->AddModule<ui::UIModule>();
    context->AddModule<ui::WidgetsModule>();
    context->AddModule<ui::AppTransparencyModule>();
    context->AddModule<ui::NotificationsModule>();
    context->AddModule<ui::SettingsModule>();
    context->AddModule<RootModule>();
    return context;
}
}
