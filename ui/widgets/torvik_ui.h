#pragma once
#include <optional>
#include "framework/core/listeners.h"

namespace ui {

enum class InterfaceType { Phone = 1, Tablet = 2, Desktop = 4, Web = 8, Console = 16, TV = 32 };
enum class InterfaceOrientation { Unknown = 0, Portrait = 1, PortraitUpsideDown = 2, LandscapeLeft = 3, LandscapeRight = 4 };

// The screen as views see it; templates ask the kit's Device. Its signals come while WidgetsModule runs, in this order.
class TorvikUI {
public:
    // Throws on a platform that it does not know.
    static InterfaceType CurrentInterfaceType();
    static void SetCurrentInterfaceType(InterfaceType type) { currentType = type; } // until the resolution changes
    static InterfaceOrientation DeviceOrientation();
    static int ScreenWidth(); // in pixels
    static int ScreenHeight();
    static double ScreenDPI();
    static double GetScreenAspectRatio();
    static double GetScreenDiagonalInches();
    static bool IsTablet();

    inline static Signal<> OnDeviceOrientationChanged, OnScreenResolutionChanged;
    inline static Signal<InterfaceType> OnInterfaceTypeChanged;
    inline static Signal<> OnSomethingChanged;

private:
    friend class TorvikUIAgent;
    static InterfaceType GetInterfaceType();
    inline static std::optional<InterfaceType> currentType;
};
}
