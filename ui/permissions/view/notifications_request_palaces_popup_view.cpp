#include "ui/permissions/view/notifications_request_palaces_popup_view.h"
#include "ui/widgets/torvik_ui.h"

namespace ui {

void NotificationsRequestPalacesPopupView::OnViewEnable() {
    NotificationsRequestPopupView::OnViewEnable();
    if (auto* scaler = CanvasScaler::Above(Node())) usualMatch = scaler->Match();
    BindTorvikEvent(TorvikUI::OnDeviceOrientationChanged, &NotificationsRequestPalacesPopupView::FollowOrientation);
    FollowOrientation();
}

void NotificationsRequestPalacesPopupView::OnViewDisable() {
    SetMatch(usualMatch);
    NotificationsRequestPopupView::OnViewDisable();
}

void NotificationsRequestPalacesPopupView::FollowOrientation() {
    const auto orientation = TorvikUI::DeviceOrientation();
    if (orientation == InterfaceOrientation::Unknown) return;
    const bool isUpright = orientation == InterfaceOrientation::Portrait || orientation == InterfaceOrientation::PortraitUpsideDown;
    iconContainer->SetActive(isUpright);
    messageContainer->SetActive(isUpright);
    SetMatch(isUpright ? 0 : usualMatch);
}

void NotificationsRequestPalacesPopupView::SetMatch(CanvasScaler::MatchWeight weight) {
    if (auto* scaler = CanvasScaler::Above(Node())) scaler->SetMatch(weight);
}
}
