#pragma once
#include "framework/core/injection.h"
#include "ui/controls/layers.h"

namespace ui {

// Turns controls into live instances, each on its layer and found there again by the control's name.
class UIControlsController : public Object {
public:
    bool CheckControlIsActive(const UIControl& control);

protected:
    // The one there is when the control has a single instance, otherwise a new, inactive one. `data`, when given, can
    // be injected as `dataType` while the instance gets active.
    Panel& GetInstance(const UIControl& control, bool* isNew = nullptr);
    Panel* FindInstance(const UIControl& control);
    void Activate(Panel& instance, TypeKey dataType, const std::shared_ptr<void>& data);
    // Destroys or hides it, as the control says. False when it is not up.
    bool Deactivate(const UIControl& control, bool* destroyed = nullptr);

private:
    const UIControlConfiguration& ConfigurationOf(const UIControl& control);
    Inject<IUILayersController> UILayerController{this};
    Inject<IInjectionBinder> InjectionBinder{this};
};

// What a screen or popup hands to its mediator.
template <class T> std::shared_ptr<void> keepData(T data) { return std::make_shared<T>(std::move(data)); }
}
