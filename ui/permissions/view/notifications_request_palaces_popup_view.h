#pragma once
#include "ui/controls/canvas_scaler.h"
#include "ui/permissions/notifications_request_popup.h"

namespace ui {

// The request as a palace shows it: the device may be turned while it is open.
class NotificationsRequestPalacesPopupView final : public NotificationsRequestPopupView {
    void OnViewEnable() override;
    void OnViewDisable() override;
    void FollowOrientation();

    Widget<Panel> iconContainer{this, "icon"}, messageContainer{this, "message"};
    BorrowedMatch match;
};
}
