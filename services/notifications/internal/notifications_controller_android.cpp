/*
 * Carries out the Android part of notifications through NotificationCenter. The base class decides
 * when to ask for permission, register the channel or send; the code here translates between its
 * terms and those of the center. The answer to a permission request is polled for by a coroutine
 * and handed back through CompleteAuthorization.
 */
#include "services/notifications/internal/notifications_controller_android.h"
#include "engine/device/clock.h"
#include "engine_layer/app_controller.h"

namespace services {

void NotificationsControllerAndroid::PostConstruct() {
    EventMap->Map(::AppEvent::Pause, this, [this](bool paused) {
        if (!paused) RefreshAuthorizationStatus();
    });
}

NotificationsAuthorizationStatus NotificationsControllerAndroid::GetAuthorizationStatus() {
    switch (Center().Permission()) {
        case PermissionStatus::NotRequested:
        // A request still open has decided nothing yet.
        case PermissionStatus::RequestPending:
            return NotificationsAuthorizationStatus::NotDetermined;
        case PermissionStatus::Allowed:
            return NotificationsAuthorizationStatus::Authorized;
        case PermissionStatus::Denied:
        case PermissionStatus::DeniedForGood:
        case PermissionStatus::BlockedForApp:
            return NotificationsAuthorizationStatus::Denied;
    }
    // The switch has no default, so that a compiler can warn when a new status lacks its case.
    throw std::out_of_range("status");
}

// Must run before anything is sent: from Android 8 on, a notification whose channel doesn't exist
// is not shown.
void NotificationsControllerAndroid::OnAuthorized() {
    Center().RegisterChannel({.id = DefaultChannelId,
                              .name = DefaultChannelName,
                              .description = DefaultChannelDescription,
                              .importance = DefaultChannelImportance,
                              .showsBadge = true,
                              .usesLight = true,
                              .vibrates = true,
                              .isPublicOnLockScreen = true});
}

void NotificationsControllerAndroid::OnRequestAuthorization() {
    CoroutineProvider->StartCoroutine(this, [this] { return AwaitAnswer(); });
}

Routine NotificationsControllerAndroid::AwaitAnswer() {
    Log.Debug("Request authorization...");
    Center().RequestPermission();
    // Waits one frame before the first look, then looks once per frame until the request is no
    // longer pending.
    do co_await NextFrame();
    while (Center().Permission() == PermissionStatus::RequestPending);
    Log.Debug("Request authorization complete: {0}", Center().Permission());
    // If the state is back at NotRequested, this passes NotDetermined, which the base class
    // announces as a cancelled request.
    CompleteAuthorization(GetAuthorizationStatus());
}

void NotificationsControllerAndroid::OnScheduleNotification(const Notification& notification) {
    const auto largeIcon = notification.AndroidIconLarge.trimmed();
    // With TimeoutSeconds 60 and ValidSeconds 300 it comes in one minute and is stale six minutes
    // from now. ValidSeconds 0 leaves staleFrom a null QDateTime, so no end is set.
    const auto fireTime = Clock::Now().addSecs(notification.TimeoutSeconds);
    Center().Send({.id = notification.id,
                   .channel = DefaultChannelId,
                   .title = notification.Title,
                   .text = notification.Text,
                   .number = notification.AppBadgeCount,
                   .group = notification.AndroidGroupId.trimmed(),
                   .smallIcon = largeIcon.isEmpty() ? notification.AndroidIconSmall.trimmed() : QString(),
                   .largeIcon = largeIcon,
                   .fireTime = fireTime,
                   .staleFrom = notification.ValidSeconds ? fireTime.addSecs(notification.ValidSeconds) : QDateTime()});
}
}
