#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/user/user_controller.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/screen_mediator.h"

namespace profile {

// Who is signed in, and the way out.
class ProfileScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnLogOut{type<ProfileScreenView>, "OnLogOut"};
    void SetUser(const QString& name, const QString& method);

private:
    Widget<Label> textName{this, "textName"}, textMethod{this, "textMethod"};
    Widget<Button> buttonLogOut{this, "buttonLogOut"};
    void OnViewEnable() override { BindTorvikEvent(buttonLogOut->OnClick, OnLogOut); }
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
};

class ProfileScreenMediator final : public ui::ScreenMediator<ProfileScreenView> {
    Inject<accounts::IAuthController> AuthController{this};
    Inject<accounts::IUserController> UserController{this};
    void OnViewEnable() override;
    void ShowUser();
    void AskToLogOut();
    void OnLogOutAnswer(ui::GenericPopupButton button);
    bool IsGuest() const { return AuthController->Method() == &accounts::AuthMethod::Guest; }
};
}
