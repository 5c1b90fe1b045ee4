/*
 * Runs the permission flow and decides the fate of each notification. Initialize reads the
 * platform's status and then either finishes at once or goes through the request and the messaging
 * token first. After that, scheduling while the status is undetermined starts a request, and
 * CompleteAuthorization passes on what waited for it. Flags, status and tokens are changed before
 * the event that tells of them, so listeners read the new state.
 */
#include "services/notifications/internal/notifications_controller_base.h"

namespace services {

void NotificationsControllerBase::Initialize(NotificationsSettings settings) {
    if (initialized) return Log.Warn("Already initialized");
    if (initializing) return Log.Warn("Already initializing");
    Log.Debug("Initializing...");
    initializing = true;
    OnInitialize();
    status = GetAuthorizationStatus();
    Log.Debug("Status: {0}", status);

    // A bit test, as settings may combine flags. With the delay set, an undetermined status
    // finishes the initialisation at once and the request is left for later.
    const bool delayAuthorization = int(settings) & int(NotificationsSettings::DelayAuthorization);
    if (status == NotificationsAuthorizationStatus::Authorized) {
        OnAuthorized();
        GetMessagingToken();
    } else if (status == NotificationsAuthorizationStatus::NotDetermined && !delayAuthorization) {
        RequestAuthorization();
    } else {
        CompleteInitialization();
    }
}

void NotificationsControllerBase::CompleteInitialization() {
    // Token answers and later requests end here too, long after the start; the flag lets the event
    // out only for an initialisation under way.
    if (!std::exchange(initializing, false)) return;
    Log.Debug("Initialized. Status: {0}", status);
    initialized = true;
    Dispatcher->Dispatch(NotificationsEvent::Initialized);
}

void NotificationsControllerBase::RequestAuthorization() {
    if (status != NotificationsAuthorizationStatus::NotDetermined)
        return Log.Error("Authorization request attempt while current status is determined");
    // Set before the dispatch, so that a listener that asks again is turned away and no second
    // request starts.
    if (std::exchange(autorizing, true)) return Log.Error("Authorization already in progress");
    Dispatcher->Dispatch(NotificationsEvent::AuthorizationRequesting);
    OnRequestAuthorization();
}

bool NotificationsControllerBase::TryTakeOffer(NotificationsOffer offer) {
    // The status is tested first, so an offer is not used up while the user's decision stands. The
    // first call for an offer gives true, the next one false.
    return status == NotificationsAuthorizationStatus::NotDetermined && offersMade.insert(offer).second;
}

void NotificationsControllerBase::CompleteAuthorization(NotificationsAuthorizationStatus answer) {
    // An answer that no request is waiting for is ignored.
    if (!std::exchange(autorizing, false)) return;
    Log.Debug("Authorization complete: {0}", answer);
    // Emptied before the events below, whose listeners may schedule more. An answer other than
    // Authorized drops what had waited.
    const auto waiting = std::exchange(pending, {});
    // An unchanged status means that the request ended without a decision.
    if (!TryUpdateAuthorizationStatus(answer)) Dispatcher->Dispatch(NotificationsEvent::AuthorizationCanceled);
    if (answer != NotificationsAuthorizationStatus::Authorized) return CompleteInitialization();
    // Each passes all the checks again, so a SetEnabled(false) made meanwhile drops it. On Android
    // the timeout starts here: 60 seconds, with an answer after 20, come 80 seconds after the
    // first call.
    for (const auto& notification : waiting) ScheduleNotification(notification);
    GetMessagingToken();
}

void NotificationsControllerBase::RefreshAuthorizationStatus() {
    // An open request is left alone: a status changed here first would make its answer look like
    // no change and be announced as cancelled.
    if (!initialized || autorizing || !TryUpdateAuthorizationStatus(GetAuthorizationStatus())) return;
    if (status == NotificationsAuthorizationStatus::Authorized && !tokens.contains(NotificationsTokenType::MessagingDeviceToken))
        GetMessagingToken();
}

bool NotificationsControllerBase::TryUpdateAuthorizationStatus(NotificationsAuthorizationStatus to) {
    if (std::exchange(status, to) == to) return false;
    Log.Debug("Authorization status updated: {0}", to);
    if (to == NotificationsAuthorizationStatus::Authorized) OnAuthorized();
    Dispatcher->Dispatch(NotificationsEvent::AuthorizationStatusChanged, to);
    return true;
}

// An initialisation that is under way ends with the answer, whatever it is.
void NotificationsControllerBase::GetMessagingToken() {
    if (!CheckMessagingTokenLoadingAllowed()) {
        Log.Warn("The messaging token may not be loaded");
        return CompleteInitialization();
    }
    Log.Debug("Requesting the messaging token...");
    OnRequestMessagingToken({this, [this](const std::optional<QString>& token) {
                                 if (token) AddToken(NotificationsTokenType::MessagingDeviceToken, *token);
                                 CompleteInitialization();
                             }});
}

void NotificationsControllerBase::AddToken(NotificationsTokenType type, const QString& token) {
    // A blank token is dropped without an event. Others are stored untrimmed, and a repeated one
    // is announced again.
    if (token.trimmed().isEmpty()) return;
    tokens[type] = token;
    Log.Debug("Token added: {0}", type);
    Dispatcher->Dispatch(NotificationsEvent::TokenAdded, type, token);
}

std::optional<QString> NotificationsControllerBase::TryGetToken(NotificationsTokenType type) const {
    const auto found = tokens.find(type);
    return found == tokens.end() ? std::nullopt : std::optional(found->second);
}

void NotificationsControllerBase::SetEnabled(bool on) {
    Log.Debug("Set enabled: {0}", on);
    // This affects later scheduling only; what is already scheduled stays until it is cancelled.
    enabled = on;
}

void NotificationsControllerBase::ScheduleNotification(const Notification& notification) {
    if (!initialized) return Log.Error("Notifications not initialized");
    // Tested before the status, so that scheduling while disabled never brings up the permission
    // request.
    if (!enabled) return Log.Debug("Notifications disabled");
    Log.Debug("Starting notification scheduling: {0}", notification);
    switch (status) {
        case NotificationsAuthorizationStatus::Authorized:
            OnScheduleNotification(notification);
            return Log.Debug("Notification scheduled: {0}", notification);
        case NotificationsAuthorizationStatus::Denied:
            return Log.Debug("Notifications not authorized");
        case NotificationsAuthorizationStatus::NotDetermined:
            // Added before the request, whose answer empties the list. If a request is already
            // open, the second one is refused but the notification still waits.
            pending.push_back(notification);
            RequestAuthorization();
    }
}

void NotificationsControllerBase::CancelScheduledNotification(const Notification& notification) {
    Log.Debug("Cancelling scheduled notification: {0}", notification.id);
    // Those waiting must go as well, or the answer would still schedule them.
    std::erase_if(pending, [&](const Notification& waiting) { return waiting.id == notification.id; });
    OnCancelScheduledNotification(notification);
}

void NotificationsControllerBase::CancelAllScheduledNotifications() {
    Log.Debug("Cancelling all scheduled notifications");
    pending.clear();
    OnCancelAllScheduledNotifications();
}

void NotificationsControllerBase::CleanDisplayedNotifications() {
    Log.Debug("Cleaning displayed notifications");
    OnCleanDisplayedNotifications();
}
}
