#pragma once
#include <span>
#include "framework/core/injection.h"
#include "ui/controls/layers_controller.h"
#include "ui/controls/ui_control.h"

class IAssetsController;

namespace ui {

// Turns controls into instances for the screens, popup and HUD controllers. The children of the layers are the only
// record of which instances there are.
class UIControlsController final : public Object {
public:
    // Makes the instances of those that want to be there ahead.
    void Initialize(std::span<const UIControl* const> controls);

    Panel* FindInstance(const UIControl& control) const;
    bool CheckControlIsActive(const UIControl& control) const;
    // The one there is when the control has a single instance, or one that has never been up. Otherwise a new, inactive one.
    Panel& GetInstance(const UIControl& control);
    // The data can be injected during this call, and only then. When the instance's view cannot be made, the instance
    // is destroyed and this throws.
    void Activate(const UIControl& control, Panel& instance, const ControlData& data = nullptr);
    // Destroys or hides the instance, as the control says. False when it is not up.
    bool Deactivate(const UIControl& control);

    const UIControlConfiguration& GetConfiguration(const UIControl& control) const;

private:
    QString TemplateOf(const UIControl& control) const;

    Inject<IUILayersController> UILayerController{this};
    Inject<IAssetsController> AssetsController{this};
    Inject<IDeviceController> DeviceController{this};
    Inject<IInjectionBinder> InjectionBinder{this};
};
}
