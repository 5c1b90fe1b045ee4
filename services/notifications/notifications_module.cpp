#include "services/notifications/notifications_module.h"
#include "services/notifications/notifications_controller.h"

namespace services {
namespace {

// The app cannot post notifications yet, so it answers as if it were not allowed to.
class DeniedNotifications final : public Object, public INotificationsController {
    NotificationsAuthorizationStatus AuthorizationStatus() const override { return NotificationsAuthorizationStatus::Denied; }
    void ScheduleNotification(const Notification&) override {}
    std::optional<QString> TryGetToken(NotificationsTokenType) const override { return {}; }
    void CancelScheduledNotification(const Notification&) override {}
};
}

void NotificationsModule::PostConstruct() { InjectionBinder->Bind<INotificationsController, DeniedNotifications>(); }
}
