#pragma once
#include "app/config/config_controller.h"
#include "framework/commands/command.h"
#include "framework/engine_layer/logger.h"
#include "learning/hearts/hearts_controller.h"
#include "ui/notifications/notifications_controller.h"
#include "ui/popups/popup_controller.h"

namespace learning {

// Keeps one reminder for the moment at which the last missing heart is back.
class ScheduleOrCancelHeartsNotificationCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<IHeartsController> HeartsController{this};
    Inject<app::IConfigController> ConfigController{this};
    Inject<ui::INotificationsController> NotificationsController{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<IDeviceController> DeviceController{this};

    void Execute() override;
    void AskAndSchedule();
    void TrySchedule();
};
}
