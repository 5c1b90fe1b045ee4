/*
 * Asks for confirmation before an account is deleted. The delete button raises an event on which
 * the mediator closes the popup and starts the deletion, while the cancel button only asks for the
 * popup to close.
 */
#pragma once
#include "accounts/user/user_controller.h"
#include "ui/popups/popup_mediator.h"

namespace profile {

class DeleteAccountPopupView final : public ui::PopupView {
public:
    inline static constexpr Event<> OnButtonDeleteClicked{type<DeleteAccountPopupView>, "OnButtonDeleteClicked"};

private:
    Widget<Button> buttonDelete{this, "buttonDelete"}, buttonCancel{this, "buttonCancel"};

    void PostConstruct() override {
        BindTorvikEvent(buttonDelete->OnClick, OnButtonDeleteClicked);
        BindTorvikEvent(buttonCancel->OnClick, OnClose);
    }
};

class DeleteAccountPopupMediator final : public ui::PopupMediator<DeleteAccountPopupView> {
    Inject<accounts::IUserController> UserController{this};

    void OnViewEnable() override {
        EventMap->Map(*View, DeleteAccountPopupView::OnButtonDeleteClicked, this, &DeleteAccountPopupMediator::OnDelete);
    }

    void OnDelete() {
        /* A click that arrives while input is blocked is dropped before it can start a deletion. */
        if (View->InputBlocked()) return;
        View->Close();
        /* Called after the popup was told to close, so the outcome is not shown here. */
        UserController->Delete(accounts::UserDeletionContext::Delete);
    }
};
}
