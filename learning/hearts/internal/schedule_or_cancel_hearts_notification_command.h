/*
 * Declares the command that renews or drops the reminder for full hearts. Execute goes on to
 * TrySchedule directly or by way of AskAndSchedule, which keeps the run alive until its popup has
 * closed.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "learning/hearts/hearts_controller.h"
#include "services/config/config_controller.h"
#include "services/notifications/notifications_controller.h"
#include "ui/popups/popup_controller.h"

namespace learning {

// Keeps one reminder for the moment at which the last missing heart is back.
class ScheduleOrCancelHeartsNotificationCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<IHeartsController> HeartsController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::INotificationsController> NotificationsController{this};
    Inject<ui::IPopupController> PopupController{this};
    // Carries just the listener for the popup's closing, so UnmapAll takes nothing else away.
    Inject<IEventMap> EventMap{this};
    // Asked only for the orientation, which decides between the two request popups.
    Inject<IDeviceController> DeviceController{this};

    void Execute() override;
    void AskAndSchedule();
    void TrySchedule();
};
}
