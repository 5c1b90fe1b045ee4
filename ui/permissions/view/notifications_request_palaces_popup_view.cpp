/*
 * Fits the notification request to the way the device is held, both when it opens and at each
 * turn. Upright it shows the icon and the message, otherwise it hides both and goes back to the
 * usual canvas match.
 */
#include "ui/permissions/view/notifications_request_palaces_popup_view.h"
#include "ui/widgets/torvik_ui.h"

namespace ui {

void NotificationsRequestPalacesPopupView::OnViewEnable() {
    NotificationsRequestPopupView::OnViewEnable();
    match.Take(Node());
    BindTorvikEvent(TorvikUI::OnDeviceOrientationChanged, &NotificationsRequestPalacesPopupView::FollowOrientation);
    // The event tells of changes only, so the first layout is set by hand, after Take because it
    // uses the match.
    FollowOrientation();
}

void NotificationsRequestPalacesPopupView::OnViewDisable() {
    match.GiveBack();
    NotificationsRequestPopupView::OnViewDisable();
}

void NotificationsRequestPalacesPopupView::FollowOrientation() {
    const auto orientation = TorvikUI::DeviceOrientation();
    // An unknown orientation keeps the layout as it is.
    if (orientation == InterfaceOrientation::Unknown) return;
    const bool isUpright = orientation == InterfaceOrientation::Portrait || orientation == InterfaceOrientation::PortraitUpsideDown;
    iconContainer->SetActive(isUpright);
    messageContainer->SetActive(isUpright);
    match.Set(isUpright ? 0 : match.Usual());
}
}
