/*
 * Finds, makes, activates and puts away the panels that stand for controls. A control's
 * configuration for the device gives the layer and the template, and the name of a layer's child
 * tells which control it belongs to. Callers take a panel from FindInstance or GetInstance and
 * pass it to Activate; Deactivate looks it up again by name.
 */
#include "ui/controls/controls_controller.h"
#include "engine/canvas/templates.h"
#include "engine/files/storage.h"
#include "engine/format.h"
#include "engine_layer/assets_controller.h"
#include "engine_layer/view.h"

namespace ui {

void UIControlsController::Initialize(std::span<const UIControl* const> controls) {
    // Those already there are skipped, so a second call adds nothing.
    for (auto* control : controls)
        if (control->ToPreInstantiate() && !FindInstance(*control)) GetInstance(*control);
}

const UIControlConfiguration& UIControlsController::GetConfiguration(const UIControl& control) const {
    return DeviceController->GetConfiguration(control.configurations);
}

QString UIControlsController::TemplateOf(const UIControl& control) const {
    auto& configuration = GetConfiguration(control);
    // A built-in template is read straight from the bundle folder, so it needs no loaded bundle.
    if (configuration.builtIn) return Format("{0}/{1}/{2}.qml", Storage::BundleFolder(), UIBundle, configuration.asset);
    return AssetsController->GetAsset<TemplateAsset>(UIBundle, configuration.asset).path;
}

Panel* UIControlsController::FindInstance(const UIControl& control) const {
    for (auto* child : UILayerController->GetLayerView(GetConfiguration(control).appLayerId).Children())
        if (child->Name() == QLatin1String(control.name)) return dynamic_cast<Panel*>(child);
    return nullptr;
}

bool UIControlsController::CheckControlIsActive(const UIControl& control) const {
    auto* instance = FindInstance(control);
    return instance && instance->IsActiveSelf();
}

Panel& UIControlsController::GetInstance(const UIControl& control) {
    auto& layer = UILayerController->GetLayerView(GetConfiguration(control).appLayerId);
    // Even without SingleInstance a panel is taken again while its view is not yet initialized. A
    // panel without a view gives no such sign, so it is reused only for a single instance.
    for (auto* child : layer.Children()) {
        if (child->Name() != QLatin1String(control.name)) continue;
        const auto* view = child->Get<TorvikView>();
        if (control.IsSingleInstance() || (view && !view->Initialized())) return dynamic_cast<Panel&>(*child);
    }
    auto& instance = dynamic_cast<Panel&>(Templates::Now().Make(TemplateOf(control), layer, false));
    // FindInstance looks for this name, so the panel must carry it.
    instance.SetProperty("name", control.ToString());
    return instance;
}

void UIControlsController::Activate(const UIControl& control, Panel& instance, const ControlData& data) {
    // Stands before SetActive, so that the view can inject the data while it is being initialized;
    // the binding ends with this scope.
    IInjectionBinder::Scoped visible(*InjectionBinder, control.dataType, control.dataType ? data : nullptr);
    instance.SetActive(true);
    // The scene has reported the cause and gone on, as it does with every behaviour.
    if (auto* view = instance.Get<TorvikView>(); view && !view->Initialized()) {
        instance.Destroy();
        throw TemplateException(std::string("The control's view could not be made: ") + control.name);
    }
}

bool UIControlsController::Deactivate(const UIControl& control) {
    auto* instance = FindInstance(control);
    // Also false for a panel that was made ahead and never activated.
    if (!instance || !instance->IsActiveSelf()) return false;
    if (control.ToDestroyOnDeactivation())
        instance->Destroy();
    else
        instance->SetActive(false);
    return true;
}
}
