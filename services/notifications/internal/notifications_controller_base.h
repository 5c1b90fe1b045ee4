#pragma once
#include <map>
#include <set>
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "services/notifications/notifications_controller.h"

namespace services {

// What is the same on every platform: the permission's state, and whether a notification is posted, waits or is dropped.
class NotificationsControllerBase : public Object, public INotificationsController {
public:
    NotificationsAuthorizationStatus AuthorizationStatus() const final { return status; }
    bool Initializing() const final { return initializing; }
    bool Initialized() const final { return initialized; }
    bool Enabled() const final { return enabled; }
    void Initialize(NotificationsSettings settings) final;
    void RequestAuthorization() final;
    bool TryTakeOffer(NotificationsOffer offer) final;
    void SetEnabled(bool on) final;
    void ScheduleNotification(const Notification& notification) final;
    std::optional<QString> TryGetToken(NotificationsTokenType type) const final;
    void CancelScheduledNotification(const Notification& notification) final;
    void CancelAllScheduledNotifications() final;
    void CleanDisplayedNotifications() final;

protected:
    virtual void OnInitialize() = 0;
    virtual NotificationsAuthorizationStatus GetAuthorizationStatus() = 0;
    virtual void OnAuthorized() = 0;           // at the start, and on every change to Authorized, before anybody hears of it
    virtual void OnRequestAuthorization() = 0; // its answer goes to CompleteAuthorization
    virtual bool CheckMessagingTokenLoadingAllowed() const = 0;
    virtual void OnRequestMessagingToken(const Callback<std::optional<QString>>& onAnswer) = 0;
    virtual void OnScheduleNotification(const Notification& notification) = 0;
    virtual void OnCancelScheduledNotification(const Notification& notification) = 0;
    virtual void OnCancelAllScheduledNotifications() = 0;
    virtual void OnCleanDisplayedNotifications() = 0;

    void CompleteAuthorization(NotificationsAuthorizationStatus answer);
    void RefreshAuthorizationStatus(); // the user may have been in the system's settings

    Logger Log{this, LogLevel::Warning};

private:
    bool TryUpdateAuthorizationStatus(NotificationsAuthorizationStatus to);
    void GetMessagingToken();
    void AddToken(NotificationsTokenType type, const QString& token);
    void CompleteInitialization();

    Inject<IEventDispatcher> Dispatcher{this};
    NotificationsAuthorizationStatus status = NotificationsAuthorizationStatus::NotDetermined;
    bool autorizing = false, initializing = false, initialized = false, enabled = true;
    std::map<NotificationsTokenType, QString> tokens;
    std::set<NotificationsOffer> offersMade;
    std::vector<Notification> pending; // for the answer to the request
};
}
