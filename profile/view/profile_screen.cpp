#include "profile/view/profile_screen.h"

namespace profile {

void ProfileScreenView::SetUser(const QString& name, const QString& method) {
    textName->SetText(name);
    textMethod->SetText(method);
}

void ProfileScreenMediator::OnViewEnable() {
    EventMap->Map(*View, ProfileScreenView::OnLogOut, this, &ProfileScreenMediator::AskToLogOut);
    EventMap->Map(accounts::AuthEvent::LogInAndLinkSuccess, this, &ProfileScreenMediator::ShowUser);
    EventMap->Map(accounts::AuthEvent::UpdateProfileStart, this, &ProfileScreenMediator::ShowUser);
    ShowUser();
}

void ProfileScreenMediator::ShowUser() {
    if (AuthController->IsAuthenticated()) View->SetUser(AuthController->User()->DisplayName, AuthController->Method()->ToString());
}

void ProfileScreenMediator::AskToLogOut() {
    using enum ui::GenericPopupButton;
    auto question = ui::GenericPopupData::New("Do you really want to log out ?", {});
    question.SetButtons(Yes | Cancel).SetYesLabel("Log out").OnClose({this, &ProfileScreenMediator::OnLogOutAnswer});
    if (IsGuest()) question.SetMessage("You will be unable to access this Guest account again.");
    PopupController->Open(ui::Popups::Generic, question);
}

void ProfileScreenMediator::OnLogOutAnswer(ui::GenericPopupButton button) {
    if (button != ui::GenericPopupButton::Yes) return;
    if (IsGuest())
        UserController->Delete(accounts::UserDeletionContext::LogOut); // nobody could ever sign in to it again
    else
        AuthController->LogOut();
}
}
