/*
 * Carries a notification prompt from the notification centre to the user and the answer back. The
 * opener shows the popup, the view turns its buttons into an answer, and the mediator keeps that
 * answer until the view is disabled.
 */
#include "ui/permissions/view/permission_prompt.h"
#include "engine/canvas/input.h"
#include "engine/device/notification_center.h"

namespace ui {

void PermissionPromptView::OnViewEnable() {
    BindTorvikEvent(buttonAllow->OnClick, OnAnswer, PermissionStatus::Allowed);
    BindTorvikEvent(buttonDeny->OnClick, OnAnswer, PermissionStatus::Denied);
    BindTorvikEvent(overlay->OnPointerClick, [this](const TouchArea::Touch&) { Dispatch(OnClose); });
    // Stays set for as long as the view is enabled; OnViewDisable must clear it.
    Input::SetSystemDialogOpen(true);
}

void PermissionPromptView::OnViewDisable() {
    UnbindAllTorvikEvents();
    Input::SetSystemDialogOpen(false);
}

void PermissionPromptMediator::OnViewEnable() {
    EventMap->Map(*View, PermissionPromptView::OnAnswer, this, [this](PermissionStatus given) {
        if (View->InputBlocked()) return;
        answer = given;
        View->Close();
    });
}

void PermissionPromptMediator::OnViewDisable() {
    EventMap->UnmapAll();
    // Still empty if the popup was closed without a button, for example by a touch on the overlay.
    NotificationCenter::Now().AnswerPrompt(answer);
}

void PermissionPromptOpener::PostConstruct() {
    // On top, so the prompt need not wait until other popups have closed.
    NotificationCenter::Now().OnPrompt.Add({this, [this] { PopupController->Open(PermissionPrompt, PopupBehavior::OpenOnTop); }});
}

void PermissionPromptOpener::PreDestroy() { NotificationCenter::Now().AnswerPrompt(std::nullopt); }
}
