/*
 * Declares the notification screen's view and its mediator. The view knows only its widgets and
 * raises its own two events; the mediator translates them into the shared
 * NotificationsRequestScreenEvent and talks to the services.
 */
#pragma once
#include "services/config/config_controller.h"
#include "services/notifications/notifications_controller.h"
#include "ui/screens/screen_mediator.h"

namespace ui {

class NotificationsRequestScreenView final : public ScreenViewCanvas {
public:
    inline static constexpr Event<> OnAllow{type<NotificationsRequestScreenView>, "OnAllow"};
    /* Raised by the "later" button; the mediator handles it in OnLater. */
    inline static constexpr Event<> OnClose{type<NotificationsRequestScreenView>, "OnClose"};
    void SetStreaksEnabled(bool enabled) { streakItemContainer->SetActive(enabled); }
    /* Switches both buttons together, so that neither choice stays open while the other is being
       handled. */
    void SetInputBlocked(bool blocked);

private:
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<Button> allowNotificationsButton{this, "allow"}, laterButton{this, "later"};
    Widget<Panel> streakItemContainer{this, "streakItem"};
};

class NotificationsRequestScreenMediator final : public ScreenMediator<NotificationsRequestScreenView> {
    void OnViewEnable() override;
    void OnAllow();
    void OnLater();

    Inject<services::IConfigController> ConfigController{this};
    Inject<services::INotificationsController> NotificationsController{this};
};
}
