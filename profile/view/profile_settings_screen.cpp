/*
 * Runs the list of settings: rows that open other screens, a theme switch, links to documents, and
 * logging out. Most rows only dispatch an event that the mediator turns into a screen, a link or a
 * popup. The theme row differs, as the view works out the next value and the mediator stores it.
 * Which rows are visible depends on the developer's rights, the build, the configuration and the
 * sign-in method. Logging out asks first, and the answer comes back through a callback.
 */
#include "profile/view/profile_settings_screen.h"
#include "engine_layer/platform_utils.h"
#include "services/settings/settings.h"

namespace profile {

void ProfileSettingsScreenView::PostConstruct() {
    BindTorvikEvent(buttonBack->OnClick, OnBack);
    BindTorvikEvent(buttonChangeName->OnClick, OnChangeName);
    BindTorvikEvent(buttonChangeEmail->OnClick, OnChangeEmail);
    BindTorvikEvent(buttonChangePassword->OnClick, OnChangePassword);
    BindTorvikEvent(buttonSupport->OnClick, OnSupport);
    BindTorvikEvent(buttonAbout->OnClick, OnAbout);
    BindTorvikEvent(buttonDevelopersMenu->OnClick, OnDevelopersMenu);
    // Bound to a method and not straight to an event, because the view must first move to the next
    // theme to have a value to send.
    BindTorvikEvent(buttonTheme->OnClick, &ProfileSettingsScreenView::OnThemeClick);
    BindTorvikEvent(buttonTermsOfService->OnClick, OnTermsOfService);
    BindTorvikEvent(buttonPrivacyPolicy->OnClick, OnPrivacyPolicy);
    BindTorvikEvent(buttonLogOut->OnClick, OnLogOut);
    BindTorvikEvent(buttonDeleteAccount->OnClick, OnDeleteAccount);
}

void ProfileSettingsScreenView::SetUser(const QString& name, const QString& email) {
    buttonChangeName->SetProperty("value", name);
    buttonChangeEmail->SetProperty("value", email);
}

void ProfileSettingsScreenView::SetThemeSetting(records::ThemeSetting setting) {
    // Remembered as well as shown, since the next tap counts on from this value.
    current = setting;
    buttonTheme->SetProperty("value", GetThemeText(setting));
}

void ProfileSettingsScreenView::OnThemeClick() {
    // SetThemeSetting changes current, so the line below sends the new setting, not the old one.
    SetThemeSetting(NextThemeSetting(current));
    Dispatch(OnTheme, current);
}

QString ProfileSettingsScreenView::GetThemeText(records::ThemeSetting setting) {
    using enum records::ThemeSetting;
    // A value outside these three gives an empty text.
    return setting == Auto ? "auto" : setting == Light ? "light" : setting == Dark ? "dark" : "";
}

records::ThemeSetting ProfileSettingsScreenView::NextThemeSetting(records::ThemeSetting setting) {
    using enum records::ThemeSetting;
    // The order is Auto, Light, Dark and back to Auto. An unknown value also leads to Auto, so a
    // tap always gets back into the cycle.
    return setting == Auto ? Light : setting == Light ? Dark : Auto;
}

void ProfileSettingsScreenMediator::OnViewEnable() {
    using Rows = ProfileSettingsScreenView;
    MapLink(Rows::OnChangeName, ui::Screens::PersonalInformation);
    MapLink(Rows::OnChangeEmail, ui::Screens::ChangeEmailEmail);
    MapLink(Rows::OnChangePassword, ui::Screens::ChangePassword);
    MapLink(Rows::OnSupport, ui::Screens::Support);
    MapLink(Rows::OnAbout, ui::Screens::About);
    MapLink(Rows::OnDevelopersMenu, ui::Screens::DevelopersMenu);
    // The row already shows the new theme at this point, so only storing it is left.
    EventMap->Map(*View, Rows::OnTheme, this,
                  [this](records::ThemeSetting setting) { SettingsController->Set(services::Settings::Theme, setting); });
    EventMap->Map(*View, Rows::OnTermsOfService, this, [this] { URLUtil::Open(ConfigController->Config().AppInfo.TermsOfUseLink); });
    EventMap->Map(*View, Rows::OnPrivacyPolicy, this, [this] { URLUtil::Open(ConfigController->Config().AppInfo.PrivacyPolicyLink); });
    EventMap->Map(*View, Rows::OnLogOut, this, &ProfileSettingsScreenMediator::AskToLogOut);
    EventMap->Map(*View, Rows::OnDeleteAccount, this, [this] { PopupController->Open(ui::Popups::DeleteAccount); });
    ShowRows();
    FollowAccount();
}

void ProfileSettingsScreenMediator::MapLink(const Event<>& row, const ui::Screen<>& to) {
    // The screen is captured by reference and read at the tap, so it must outlive the mapping. A
    // temporary passed as the target would dangle.
    EventMap->Map(*View, row, this, [this, &to] { ScreensController->Show(to, ui::Transition::RightToLeft); });
}

void ProfileSettingsScreenMediator::ShowRows() {
    const auto& config = ConfigController->Config();
    const auto* developer = DevelopersController->GetCurrentDeveloperInfo();
    // The developer may be null, so it is tested before its flag. Failing that, a sandbox build
    // opens the menu to everyone, provided the configuration allows it.
    View->SetDevelopersMenuAvailable((developer && developer->DevelopersMenuEnabled) ||
                                     (DevelopersController->IsSandboxBuild() && config.Developers.EnableDevMenuInSandboxBuilds));

    // Tests whether the method's bit is in the mask. With a mask of 5 (AppleId and EmailPassword),
    // EmailPassword gives 4 & 5 = 4 and the row shows, while GoogleSignIn gives 2 & 5 = 0 and it
    // hides. A mask of 0 hides the row for every method.
    auto allows = [method = int(AuthController->Method()->type)](records::AuthMethodType mask) { return (method & int(mask)) == method; };
    View->SetChangeEmailAvailable(allows(config.Features.EmailChangeAvailableProviders));
    View->SetChangePasswordAvailable(allows(config.Features.PasswordChangeAvailableProviders));
    View->SetThemeSetting(SettingsController->Get(services::Settings::Theme));
    View->SetVersion(AppController->Version());
}

void ProfileSettingsScreenMediator::AskToLogOut() {
    using enum ui::GenericPopupButton;
    auto question = ui::GenericPopupData::New("Do you really want to log out ?", {});
    question.SetButtons(Yes | Cancel).SetYesLabel("Log out").OnClose({this, &ProfileSettingsScreenMediator::OnLogOutAnswer});
    // Only a guest gets the warning, since for a guest a yes deletes the account.
    if (IsGuest()) question.SetMessage("You will be unable to access this Guest account again.").SetYesLoses();
    PopupController->Open(ui::Popups::Generic, question);
}

void ProfileSettingsScreenMediator::OnLogOutAnswer(ui::GenericPopupButton button) {
    // Cancel, like any other answer than Yes, leaves the session as it is.
    if (button != ui::GenericPopupButton::Yes) return;
    // Asked again at the time of the answer, so the branch follows the method in use now and not
    // the one in use when the popup opened.
    if (IsGuest())
        UserController->Delete(accounts::UserDeletionContext::LogOut); // nobody could ever sign in to it again
    else
        AuthController->LogOut();
}
}
