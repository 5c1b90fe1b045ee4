#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "learning/streaks/streak_controller.h"
#include "services/config/config_controller.h"
#include "services/notifications/reminders.h"

namespace learning {

// Strict reminders come some time before the midnight that would end the streak, dynamic ones some time after its last extension.
class ScheduleStreakNotificationsCommand final : public Command<> {
    void Execute() override;
    void Add(const std::vector<records::StreakNotification>& entries, const std::function<qint64(int interval)>& timeoutOf);
    qint64 GetDynamicTimeout(int interval) const;

    Logger Log{this, LogLevel::Warning};
    Inject<IStreakController> StreakController{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::INotificationsController> NotificationsController{this};
    std::vector<services::Reminder> reminders;
};
}
