/*
 * Declares two commands that take part in asking the user for a permission, one for app tracking
 * and one for notifications. Both get the event map, the configuration, the screens and their own
 * permission's controller by injection. The notifications command also takes an async resolver and
 * splits its work between Execute and Ask.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "services/app_transparency/app_transparency_controller.h"
#include "services/config/config_controller.h"
#include "services/notifications/notifications_controller.h"
#include "ui/screens/screens_controller.h"

namespace ui {

// Both hold the start-up while their permission is undecided. The configuration says whether a screen of ours explains first.

class ATTRequestAuthorizationCommand final : public Command<> {
    void Execute() override;

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<services::IAppTransparencyController> AppTransparencyController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IScreensController> ScreensController{this};
};

class NotificationsRequestAuthorizationCommand final : public Command<> {
    void Execute() override;
    // Private and without arguments: only this class can start it, and it works with the injected
    // members alone.
    void Ask();

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<services::INotificationsController> NotificationsController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IScreensController> ScreensController{this};
};
}
