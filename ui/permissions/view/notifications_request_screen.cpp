/*
 * Runs the screen that leads up to the notification request. The view turns its buttons into
 * events, and the mediator blocks both buttons, announces the choice and, for "allow", starts the
 * request.
 */
#include "ui/permissions/view/notifications_request_screen.h"
#include "ui/permissions/permission_events.h"

namespace ui {

void NotificationsRequestScreenView::OnViewEnable() {
    BindTorvikEvent(allowNotificationsButton->OnClick, OnAllow);
    BindTorvikEvent(laterButton->OnClick, OnClose);
}

void NotificationsRequestScreenView::SetInputBlocked(bool blocked) {
    allowNotificationsButton->SetInteractable(!blocked);
    laterButton->SetInteractable(!blocked);
}

void NotificationsRequestScreenMediator::OnViewEnable() {
    // A cancelled request gives the buttons back, so the user can choose again. The namespace is
    // needed, since ui has a NotificationsEvent of its own.
    EventMap->Map(services::NotificationsEvent::AuthorizationCanceled, this, [this] { View->SetInputBlocked(false); });
    EventMap->Map(*View, NotificationsRequestScreenView::OnAllow, this, &NotificationsRequestScreenMediator::OnAllow);
    EventMap->Map(*View, NotificationsRequestScreenView::OnClose, this, &NotificationsRequestScreenMediator::OnLater);
    View->SetStreaksEnabled(ConfigController->Config().Streaks.Enabled);
}

void NotificationsRequestScreenMediator::OnAllow() {
    // Blocked first, so that a second tap can neither repeat the request nor send the opposite
    // choice.
    View->SetInputBlocked(true);
    EventMap->Dispatch(NotificationsRequestScreenEvent::OnAllow);
    NotificationsController->RequestAuthorization();
}

void NotificationsRequestScreenMediator::OnLater() {
    View->SetInputBlocked(true);
    EventMap->Dispatch(NotificationsRequestScreenEvent::OnLater);
}
}
