/*
 * Answers questions about the screen from the device's current profile, read anew at each call.
 * Only the interface type can be held: a stored currentType goes before what the platform and
 * screen size say.
 */
#include "ui/widgets/torvik_ui.h"
#include "engine/device/device.h"
#include "engine/format.h"

namespace ui {

// A type worked out here is not stored, so on an unknown platform each call throws until a type is
// set.
InterfaceType TorvikUI::CurrentInterfaceType() { return currentType ? *currentType : GetInterfaceType(); }

InterfaceType TorvikUI::GetInterfaceType() {
    using enum DevicePlatform;
    switch (auto platform = Device::Now().Profile().platform) {
        case OSX:
        case Windows:
        case Linux:
            return InterfaceType::Desktop;
        case iOS:
        case Android:
            // Only these two platforms look at the screen size; a Linux window as small as a phone
            // stays Desktop.
            return IsTablet() ? InterfaceType::Tablet : InterfaceType::Phone;
        case WebGL:
            return InterfaceType::Web;
        case PS4:
        case PS5:
        case XboxOne:
        case Switch:
            return InterfaceType::Console;
        case tvOS:
            return InterfaceType::TV;
        default:
            throw std::runtime_error(Format("Unknown interface type. Platform: {0} DeviceType: {1}", platform, "Unknown").toStdString());
    }
}

InterfaceOrientation TorvikUI::DeviceOrientation() {
    switch (Device::Now().Profile().screenOrientation) {
        case DeviceScreenOrientation::Portrait:
            return InterfaceOrientation::Portrait;
        case DeviceScreenOrientation::PortraitUpsideDown:
            return InterfaceOrientation::PortraitUpsideDown;
        case DeviceScreenOrientation::LandscapeLeft:
            return InterfaceOrientation::LandscapeLeft;
        case DeviceScreenOrientation::LandscapeRight:
            return InterfaceOrientation::LandscapeRight;
        // Unlike an unknown platform, an unlisted orientation is an answer and not an error.
        default:
            return InterfaceOrientation::Unknown;
    }
}

// toSize() rounds to the nearest whole pixel, so scaled sizes are not cut off.
int TorvikUI::ScreenWidth() { return Device::Now().Profile().Pixels().toSize().width(); }

int TorvikUI::ScreenHeight() { return Device::Now().Profile().Pixels().toSize().height(); }

double TorvikUI::ScreenDPI() { return Device::Now().Profile().dpi; }

double TorvikUI::GetScreenAspectRatio() { return Device::Now().Profile().AspectRatio(); }

double TorvikUI::GetScreenDiagonalInches() { return Device::Now().Profile().Diagonal(); }

bool TorvikUI::IsTablet() { return Device::Now().Profile().HasTabletScreen(); }
}
