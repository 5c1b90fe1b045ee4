#pragma once
#include <QString>
#include <memory>
#include <vector>
#include "engine_layer/device_controller.h"
#include "framework/core/type.h"
#include "ui/controls/root_layer.h"

namespace ui {

// The id of the bundle that holds the templates.
inline constexpr char UIBundle[] = "ui";

// How the instances of a control live.
enum class UIBehavior {
    None = 0,
    PreInstantiate = 2,        // made, inactive, ahead of its first use
    DestroyOnDeactivation = 4, // destroyed instead of hidden
    SingleInstance = 8         // the one on its layer is used again
};
constexpr UIBehavior operator|(UIBehavior a, UIBehavior b) { return UIBehavior(int(a) | int(b)); }

// Which template serves a control, and on which layer; for every device, or for one kind.
struct UIControlConfiguration {
    const char* asset;
    int appLayerId;
    ::DeviceType DeviceType = ::DeviceType::Any;
    bool builtIn = false; // there before the UI bundle is loaded
    ::DevicePlatform DevicePlatform = ::DevicePlatform::Any;
};

// Something that is opened by name: a screen, a popup, a panel of the HUD. Compared by identity. Its name is also that
// of its instances.
class UIControl {
public:
    UIControl(const UIControl&) = delete;
    QString ToString() const { return QString::fromLatin1(name); }
    bool IsSingleInstance() const { return Has(UIBehavior::SingleInstance); }
    bool ToPreInstantiate() const { return Has(UIBehavior::PreInstantiate); }
    bool ToDestroyOnDeactivation() const { return Has(UIBehavior::DestroyOnDeactivation); }

    const char* const name;
    const UIBehavior behavior;
    const std::vector<UIControlConfiguration> configurations; // the first that fits the device is used
    const TypeKey dataType;                                   // what its mediator can inject, or null

protected:
    using Configurations = std::initializer_list<UIControlConfiguration>;
    UIControl(const char* name, UIBehavior behavior, Configurations configurations, TypeKey dataType);
    ~UIControl();

    template <class Data> static constexpr TypeKey KeyOf() { return std::is_void_v<Data> ? nullptr : &typeInfo<Data>; }

private:
    bool Has(UIBehavior flag) const { return int(behavior) & int(flag); }
};

// What a screen or popup hands to its mediator: an object of the control's data type, or null.
using ControlData = std::shared_ptr<void>;

// The entries of one registry. They register themselves, so they are static. A long one stands in a template: each source then
// makes only the entries that it names, and one makes them all. Every start would else go through the whole for each source.
template <class C> class Registered {
public:
    static const std::vector<const C*>& All() { return List(); }

protected:
    Registered() { List().push_back(static_cast<const C*>(this)); }

private:
    static std::vector<const C*>& List() {
        static std::vector<const C*> all;
        return all;
    }
};
}
