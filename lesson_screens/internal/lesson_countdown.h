#pragma once
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "services/notifications/notifications_controller.h"

namespace lesson_screens {

// The one countdown of timer steps. It runs by the clock, and its start is kept on the device.
class LessonCountdown final : public Object {
public:
    void Start(int stepId);                              // unless that step's runs already
    std::optional<int> TryGetSecondsLeft(double length); // below 1 it has run out; none without a start
    void Clear();

    bool TryTakeOffer(); // whether to ask for the permission first
    void TryScheduleNotificationImpl(double length);
    void CancelNotification();

private:
    Logger Log{this, LogLevel::Debug};
    Inject<services::INotificationsController> NotificationsController{this};
};
}
