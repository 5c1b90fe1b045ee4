/*
 * Offers reminders in a popup and follows the permission until it is decided. The view turns its
 * two buttons into events; the mediator answers them by asking the notifications controller or by
 * closing. The answer comes back as an event on the shared map, and that closes the popup. Another
 * mediator adds a callback for whoever opened it.
 */
#pragma once
#include "services/config/config_controller.h"
#include "services/notifications/notifications_controller.h"
#include "ui/popups/popup_mediator.h"

namespace ui {

// Sent by the view and mapped by the mediator on that view alone.
struct NotificationsRequestPopupEvent {
    inline static constexpr Event<> OnAllow{type<NotificationsRequestPopupEvent>, "OnAllow"};
    inline static constexpr Event<> OnLater{type<NotificationsRequestPopupEvent>, "OnLater"};
};

// What every popup has that offers reminders.
class NotificationsRequestPopupView : public PopupView {
public:
    void SetStreaksEnabled(bool enabled) { streakItem->SetActive(enabled); }

    // Both buttons go on and off together, so no second answer can be given while the first is
    // under way.
    void SetInputBlocked(bool blocked) {
        allowNotificationsButton->SetInteractable(!blocked);
        laterButton->SetInteractable(!blocked);
    }

protected:
    void OnViewEnable() override {
        BindTorvikEvent(allowNotificationsButton->OnClick, NotificationsRequestPopupEvent::OnAllow);
        BindTorvikEvent(laterButton->OnClick, NotificationsRequestPopupEvent::OnLater);
    }

    void OnViewDisable() override { UnbindAllTorvikEvents(); }

private:
    Widget<Button> allowNotificationsButton{this, "allow"}, laterButton{this, "later"};
    Widget<Panel> streakItem{this, "streakItem"};
};

// Closes once the permission is decided, also if it was so while the popup waited for its turn.
template <class V> class NotificationsOfferMediator : public PopupMediator<V> {
protected:
    // A derived mediator that overrides this must call it, or the buttons and the permission
    // events lead nowhere.
    void OnViewEnable() override {
        auto& map = *this->EventMap;
        // A cancelled request decides nothing, so the buttons come back and the user may try
        // again.
        map.Map(services::NotificationsEvent::AuthorizationCanceled, this, [this] { this->View->SetInputBlocked(false); });
        map.Map(services::NotificationsEvent::AuthorizationStatusChanged, this,
                [this](services::NotificationsAuthorizationStatus) { this->View->Close(); });
        map.Map(*this->View, NotificationsRequestPopupEvent::OnAllow, this, &NotificationsOfferMediator::OnAllow);
        map.Map(*this->View, NotificationsRequestPopupEvent::OnLater, this, &NotificationsOfferMediator::OnClose);
        // The mapping above hears only changes from now on. A status settled while the popup was
        // queued is caught by this check.
        map.Map(*this->View, PopupView::OnShown, this, [this] {
            if (NotificationsController->AuthorizationStatus() != services::NotificationsAuthorizationStatus::NotDetermined)
                this->View->Close();
        });
        this->View->SetStreaksEnabled(ConfigController->Config().Streaks.Enabled);
    }

    Inject<services::INotificationsController> NotificationsController{this};

private:
    void OnAllow() {
        // Blocked before asking: if the request were cancelled at once, blocking afterwards would
        // leave both buttons dead.
        this->View->SetInputBlocked(true);
        NotificationsController->RequestAuthorization();
    }

    // Also handles "later". The buttons are blocked first, so they stay dead while the popup
    // closes.
    void OnClose() final {
        this->View->SetInputBlocked(true);
        this->View->Close();
    }

    Inject<services::IConfigController> ConfigController{this};
};

// Calls its opener back when it has hidden, whatever the answer. A close by force calls nobody.
template <class V> class NotificationsRequestPopupMediator final : public NotificationsOfferMediator<V> {
    void OnViewEnable() override {
        // Comes first, as it maps everything the popup needs to work; this class only adds the
        // callback.
        NotificationsOfferMediator<V>::OnViewEnable();
        this->EventMap->Map(*this->View, PopupView::OnHidden, this, [this] {
            // The opener may have passed no callback, and calling an empty one would throw.
            if (*OnDone) (*OnDone)();
        });
    }

    Inject<PopupCallback> OnDone{this};
};
}
