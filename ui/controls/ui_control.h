#pragma once
#include <QString>
#include <vector>
#include "framework/core/type.h"

namespace ui {

// The layers of the root scene. A lower one lies nearer the viewer.
namespace RootLayer {
enum Id {
    CanvasPopups00 = 10,
    CanvasPopups00Expand = 11,
    CanvasScreens00 = 20,
    CanvasScreens00Expand = 21,
    CanvasPopups01 = 30,
    CanvasPopups01Expand = 31,
    CanvasHUD00 = 40,
    CanvasHUD00Expand = 41,
    CanvasScreens01 = 50,
    CanvasScreens01Expand = 51,
    CanvasHUD01 = 60,
    CanvasHUD01Expand = 61,
    CanvasPopups02 = 70,
    CanvasPopups02Expand = 71,
    CanvasHUD02 = 80,
    CanvasHUD02Expand = 81,
    CanvasScreens02 = 90,
    CanvasScreens02Expand = 91
};
inline constexpr Id all[] = {
    CanvasScreens02Expand, CanvasScreens02, CanvasHUD02Expand,     CanvasHUD02,     CanvasPopups02Expand, CanvasPopups02,
    CanvasHUD01Expand,     CanvasHUD01,     CanvasScreens01Expand, CanvasScreens01, CanvasHUD00Expand,    CanvasHUD00,
    CanvasPopups01Expand,  CanvasPopups01,  CanvasScreens00Expand, CanvasScreens00, CanvasPopups00Expand, CanvasPopups00};
}

enum UIBehavior { None = 0, DestroyOnDeactivation = 4, SingleInstance = 8 };

// Which template serves a control, and on which layer; for every device, or for one type.
struct UIControlConfiguration {
    enum For { AnyDevice, Phones, Tablets };
    const char* asset;
    RootLayer::Id layer;
    For device = AnyDevice;
    bool builtIn = false; // there before the bundle "ui" is
};

// Something that is opened by name: a screen, a popup, a panel of the HUD. Compared by identity. Its name is also that
// of its instances.
class UIControl {
public:
    UIControl(const UIControl&) = delete;
    QString ToString() const { return QString::fromLatin1(name); }
    const char* const name;
    const int behavior;
    const std::vector<UIControlConfiguration> configurations;

protected:
    UIControl(const char* n, int b, std::vector<UIControlConfiguration> c) : name(n), behavior(b), configurations(std::move(c)) {}
    ~UIControl() = default;
};

// The entries of one registry, in the order declared. They register themselves.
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
