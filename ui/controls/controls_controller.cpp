#include "ui/controls/controls_controller.h"
#include "engine/templates.h"

namespace ui {

const UIControlConfiguration& UIControlsController::ConfigurationOf(const UIControl& control) {
    for (auto& c : control.configurations)
        if (c.device == UIControlConfiguration::AnyDevice || c.device == UIControlConfiguration::Phones) return c;
    throw std::runtime_error(std::string("No suitable configuration found: ") + control.name);
}
Panel* UIControlsController::FindInstance(const UIControl& control) {
    auto name = control.ToString();
    for (auto* c : UILayerController->GetLayerView(ConfigurationOf(control).layer).Children())
        if (c->Name() == name) return dynamic_cast<Panel*>(c);
    return nullptr;
}
bool UIControlsController::CheckControlIsActive(const UIControl& control) {
    auto* instance = FindInstance(control);
    return instance && instance->IsActiveSelf();
}
Panel& UIControlsController::GetInstance(const UIControl& control, bool* isNew) {
    if (isNew) *isNew = false;
    if (auto* found = control.behavior & SingleInstance ? FindInstance(control) : nullptr) return *found;
    if (isNew) *isNew = true;
    auto& configuration = ConfigurationOf(control);
    auto& layer = UILayerController->GetLayerView(configuration.layer);
    return dynamic_cast<Panel&>(Templates::Now().Make(QStringLiteral(":/bundles/ui/%1.qml").arg(configuration.asset), layer, false));
}
void UIControlsController::Activate(Panel& instance, TypeKey dataType, const std::shared_ptr<void>& data) {
    if (!dataType || !data) return instance.SetActive(true);
    struct Visible {
        IInjectionBinder& binder;
        TypeKey key;
        ~Visible() { binder.Unbind(key); }
    };
    InjectionBinder->BindPointer(dataType, data);
    Visible visible{*InjectionBinder, dataType};
    instance.SetActive(true);
}
bool UIControlsController::Deactivate(const UIControl& control, bool* destroyed) {
    if (destroyed) *destroyed = false;
    auto* instance = FindInstance(control);
    if (!instance || !instance->IsActiveSelf()) return false;
    if (control.behavior & DestroyOnDeactivation) {
        if (destroyed) *destroyed = true;
        instance->Destroy();
    } else
        instance->SetActive(false);
    return true;
}
}
