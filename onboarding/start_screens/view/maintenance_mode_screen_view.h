/*
 * A screen without a mediator: the view reads the configuration and handles its button itself.
 */
#pragma once
#include "services/config/config_controller.h"
#include "ui/screens/screen_view.h"

namespace onboarding {

class MaintenanceModeScreenView final : public ui::ScreenViewCanvas {
    Inject<services::IConfigController> ConfigController{this};
    Widget<Label> textMessage{this, "textMessage"};
    Widget<Button> buttonEmail{this, "buttonEmail"};

    void OnViewEnable() override;
    /* Releases the click binding that OnViewEnable makes anew. */
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
};
}
