/*
 * Puts the app's context together: the extension, the modules for the UI and a few services, and
 * RootModule last, which adds the features. The context comes back not yet started; that is left
 * to the caller.
 */
#include "start/root.h"
#include "engine_layer/torvik_app_extension.h"
#include "framework/core/corvane.h"
#include "services/app_transparency/app_transparency_module.h"
#include "services/notifications/notifications_module.h"
#include "services/settings/settings_module.h"
#include "start/root_module.h"
#include "ui/ui_module.h"
#include "ui/widgets/widgets_module.h"

namespace start {

std::shared_ptr<IContext> makeRoot() {
    auto context = Corvane::Context();
    context->AddExtension<TorvikAppExtension>();
    context->AddModule<ui::UIModule>();
    context->AddModule<ui::WidgetsModule>();
    context->AddModule<services::AppTransparencyModule>();
    context->AddModule<services::NotificationsModule>();
    context->AddModule<services::SettingsModule>();
    context->AddModule<RootModule>();
    return context;
}
}
