#pragma once
#include "accounts/account/account_controller.h"
#include "accounts/avatar/avatar_controller.h"
#include "engine_layer/view.h"
#include "ui/popups/popup_controller.h"

namespace accounts {

// The user's picture in its frame.
class AvatarView final : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnEditAvatar{type<AvatarView>, "OnEditAvatar"};
    void ShowLoadingAnimation() { loadingAnimation->SetActive(true); }
    void HideLoadingAnimation() { loadingAnimation->SetActive(false); }
    void SetEditAvatarButton(bool interactable) { buttonEditAvatar->SetInteractable(interactable); } // where the template has allowEdit
    void SetProfileImage(const Image& sprite) { profileImage->SetImage(sprite); }
    void SetDefaultProfileImage() { SetProfileImage({}); }
    void SetProfileFrame(UserProfileFrame frame);

private:
    Widget<Picture> profileImage{this, "profileImage"};
    Widget<Panel> loadingAnimation{this, "loadingAnimation"}, frameDefault{this, "frameDefault"}, framePlatinum{this, "framePlatinum"};
    Widget<Button> buttonEditAvatar{this, "buttonEditAvatar"};
    void PostConstruct() override { BindTorvikEvent(buttonEditAvatar->OnClick, OnEditAvatar); }
};

class AvatarMediator final : public MediatorOf<AvatarView> {
    Inject<IAvatarController> AvatarController{this};
    Inject<IAccountController> AccountController{this};
    Inject<ui::IPopupController> PopupController{this};
    void OnViewEnable() override;
    void UpdateAvatar();
    void SetLoading(bool loading);
    void OnEditAvatar();
};
}
