/*
 * Splits the forced update screen into a view that reports the click and a mediator that acts on
 * it with the configuration and the device's platform.
 */
#pragma once
#include "engine_layer/device_controller.h"
#include "services/config/config_controller.h"
#include "ui/screens/screen_view.h"

namespace onboarding {

// There is no way past this screen.
class ForceUpdateScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnUpdate{type<ForceUpdateScreenView>, "OnUpdate"};

private:
    Widget<Button> buttonUpdate{this, "buttonUpdate"};
    void OnViewEnable() override;
    // Undoes the binding from OnViewEnable, so that showing the screen again does not bind the
    // button twice.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
};

class ForceUpdateScreenMediator final : public MediatorOf<ForceUpdateScreenView> {
    Inject<services::IConfigController> ConfigController{this};
    Inject<IDeviceController> DeviceController{this};
    void OnViewEnable() override;
    void OnUpdate();
};
}
