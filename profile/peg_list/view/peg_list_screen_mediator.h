/*
 * Declares the mediator that joins the peg list screen to the controllers for words,
 * configuration, settings and user data. It keeps no copy of the words or positions, but asks the
 * controllers and the view when it needs them.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "profile/peg_list/peg_list_controller.h"
#include "profile/peg_list/view/peg_list_screen_view.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"
#include "ui/screens/screen_mediator.h"

namespace profile {

class PegListScreenMediator final : public ui::ScreenMediator<PegListScreenView> {
    using PegList = services::PegList;
    Inject<IPegListController> PegListController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISettingsController> SettingsController{this};
    Inject<accounts::IUserDataController> UserDataController{this};

    void OnViewEnable() override;
    void OnViewDisable() override;
    void OnBack() override;
    void ShowWords();
    void UpdateResetVisibility(PegList list);
    void OnWordValidationError(PegList list, int number);
    void OnReset(PegList list);
    void Save();
    /* Save calls this only once the user settings are loaded. */
    void SaveSettings();
};
}
