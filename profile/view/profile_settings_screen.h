/*
 * Declares the settings screen: a view with one button per row, and a mediator that decides where
 * each row leads and which rows are there. The mediator fills the rows when the view is enabled
 * and takes name and email from the sign-in account. The view's one piece of state is the theme on
 * display, which it needs to find the next one.
 */
#pragma once
#include "accounts/developers/developers_controller.h"
#include "accounts/user/user_controller.h"
#include "engine_layer/app_controller.h"
#include "profile/view/account_page.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"
#include "ui/popups/generic_popup_data.h"

namespace profile {

/* Knows nothing of controllers: it is told what to show, and it reports taps. */
class ProfileSettingsScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnChangeName{type<ProfileSettingsScreenView>, "OnChangeName"};
    inline static constexpr Event<> OnChangeEmail{type<ProfileSettingsScreenView>, "OnChangeEmail"};
    inline static constexpr Event<> OnChangePassword{type<ProfileSettingsScreenView>, "OnChangePassword"};
    inline static constexpr Event<> OnSupport{type<ProfileSettingsScreenView>, "OnSupport"};
    inline static constexpr Event<> OnAbout{type<ProfileSettingsScreenView>, "OnAbout"};
    inline static constexpr Event<> OnDevelopersMenu{type<ProfileSettingsScreenView>, "OnDevelopersMenu"};
    /* Carries the setting just chosen, which the row already displays. */
    inline static constexpr Event<records::ThemeSetting> OnTheme{type<ProfileSettingsScreenView>, "OnTheme"};
    inline static constexpr Event<> OnTermsOfService{type<ProfileSettingsScreenView>, "OnTermsOfService"};
    inline static constexpr Event<> OnPrivacyPolicy{type<ProfileSettingsScreenView>, "OnPrivacyPolicy"};
    inline static constexpr Event<> OnLogOut{type<ProfileSettingsScreenView>, "OnLogOut"};
    inline static constexpr Event<> OnDeleteAccount{type<ProfileSettingsScreenView>, "OnDeleteAccount"};

    /* Writes both values into the rows that lead to changing them. */
    void SetUser(const QString& name, const QString& email);
    /* The row is removed from view, not greyed out. */
    void SetChangeEmailAvailable(bool available) { buttonChangeEmail->SetActive(available); }
    void SetChangePasswordAvailable(bool available) { buttonChangePassword->SetActive(available); }
    void SetDevelopersMenuAvailable(bool available) { buttonDevelopersMenu->SetActive(available); }
    /* Shows and remembers the setting without dispatching OnTheme, so the mediator can call it
       with the stored value and not trigger a save. */
    void SetThemeSetting(records::ThemeSetting setting);
    void SetVersion(const QString& version) { labelVersion->SetText("Version " + version); }

private:
    Widget<Button> buttonBack{this, "back"}, buttonChangeName{this, "buttonChangeName"}, buttonChangeEmail{this, "buttonChangeEmail"},
        buttonChangePassword{this, "buttonChangePassword"}, buttonTheme{this, "buttonTheme"}, buttonSupport{this, "buttonSupport"},
        buttonAbout{this, "buttonAbout"}, buttonTermsOfService{this, "buttonTermsOfService"},
        buttonPrivacyPolicy{this, "buttonPrivacyPolicy"}, buttonDevelopersMenu{this, "buttonDevelopersMenu"},
        buttonLogOut{this, "buttonLogOut"}, buttonDeleteAccount{this, "buttonDeleteAccount"};
    Widget<Label> labelVersion{this, "labelVersion"};

    void PostConstruct() override;
    /* The one path that both changes the theme and tells of it. */
    void OnThemeClick();
    static QString GetThemeText(records::ThemeSetting setting);
    static records::ThemeSetting NextThemeSetting(records::ThemeSetting setting);
    /* Starts as the enumeration's zero value; ShowRows replaces it with the stored setting when
       the screen opens, and taps go on from there. */
    records::ThemeSetting current{};
};

/* Maps rows to their targets and keeps the rules for which of them are offered. What it uses
   without declaring, such as AuthController and PopupController, comes from the base. */
class ProfileSettingsScreenMediator final : public AccountPageMediator<ProfileSettingsScreenView> {
    Inject<IAppController> AppController{this};
    Inject<accounts::IDevelopersController> DevelopersController{this};
    Inject<accounts::IUserController> UserController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISettingsController> SettingsController{this};

    void OnViewEnable() override;
    /* Names its target instead of going to the previous screen, so back leads to the profile
       whichever screen was open before. */
    void OnBack() override { ScreensController->Show(ui::Screens::Profile, ui::Transition::LeftToRight); }
    /* Dereferences the signed-in user directly, so it may be called only while there is one. */
    void ShowAccount() override { View->SetUser(AuthController->User()->DisplayName, AuthController->User()->Email); }
    /* Keeps a reference to the target screen, which must therefore live as long as the mapping. It
       suits only rows whose event has no data. */
    void MapLink(const Event<>& row, const ui::Screen<>& to);
    void ShowRows();
    void AskToLogOut();
    /* Called when the popup closes, with whichever button closed it. */
    void OnLogOutAnswer(ui::GenericPopupButton button);
    /* Compares addresses, as there is one shared Guest method object. Both the popup's warning and
       the choice between deleting and logging out rest on this. */
    bool IsGuest() const { return AuthController->Method() == &accounts::AuthMethod::Guest; }
};
}
