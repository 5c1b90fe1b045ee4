/*
 * Shows the picture, its frame and a loading animation, and follows the avatar and account events.
 * UpdateAvatar starts a load when there is none, and the event that ends the load calls it again
 * to draw the result.
 */
#include "accounts/avatar/view/avatar_view.h"
#include "ui/popups/generic_popup_data.h"

namespace accounts {

void AvatarView::SetProfileFrame(UserProfileFrame frame) {
    // Any frame but these two hides both.
    frameDefault->SetActive(frame == UserProfileFrame::None);
    framePlatinum->SetActive(frame == UserProfileFrame::Founder);
}

void AvatarMediator::OnViewEnable() {
    EventMap->Map(*View, AvatarView::OnEditAvatar, this, &AvatarMediator::OnEditAvatar);
    EventMap->Map(AvatarEvent::LoadSuccess, this, [this](const Avatar&) { UpdateAvatar(); });
    EventMap->Map(AvatarEvent::LoadFail, this, [this](services::StorageFailReason, const std::exception_ptr&) { UpdateAvatar(); });
    // These chains can fail without any load, so the animation has to be ended here.
    for (const auto& failure : {AvatarEvent::DeleteError, AvatarEvent::SetFromGalleryFail})
        EventMap->Map(failure, this, [this](const std::exception_ptr&) { SetLoading(false); });
    EventMap->Map(AccountEvent::FrameChanged, this, [this](UserProfileFrame frame) { View->SetProfileFrame(frame); });
    View->SetProfileFrame(AccountController->LoadedAccount().CurrentFrame());
    // Comes after the mapping, since Load may answer before it returns.
    UpdateAvatar();
}

void AvatarMediator::UpdateAvatar() {
    // Set before Load, which may fail at once and turn the animation off from within; set
    // afterwards, it would stay on.
    SetLoading(!AvatarController->IsLoaded());
    if (!AvatarController->IsLoaded()) return AvatarController->Load();
    AvatarController->IsEmpty() ? View->SetDefaultProfileImage() : View->SetProfileImage(AvatarController->Avatar()->Sprite);
}

void AvatarMediator::SetLoading(bool loading) {
    loading ? View->ShowLoadingAnimation() : View->HideLoadingAnimation();
    View->SetEditAvatarButton(!loading);
}

void AvatarMediator::OnEditAvatar() {
    PopupController->Open(
        ui::Popups::Generic,
        ui::GenericPopupData::New("Temporary Unavailable", "Profile picture editing is temporary unavailable.\nTry again later."));
}
}
