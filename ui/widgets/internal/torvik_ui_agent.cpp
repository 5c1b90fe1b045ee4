/*
 * Compares the screen's size and orientation with those last seen at each change of the device,
 * and announces what differs.
 */
#include "ui/widgets/internal/torvik_ui_agent.h"
#include "engine/device/device.h"

namespace ui {

void TorvikUIAgent::PostConstruct() {
    TorvikUI::currentType = TorvikUI::GetInterfaceType();
    Device::Now().OnChanged.Add({this, &TorvikUIAgent::OnDeviceChanged});
}

void TorvikUIAgent::OnDeviceChanged() {
    QSize sizeNow(TorvikUI::ScreenWidth(), TorvikUI::ScreenHeight());
    bool turned = std::exchange(orientation, TorvikUI::DeviceOrientation()) != TorvikUI::DeviceOrientation();
    bool resized = std::exchange(size, sizeNow) != sizeNow;
    auto typeBefore = TorvikUI::CurrentInterfaceType();
    auto type = resized ? TorvikUI::GetInterfaceType() : typeBefore;
    // Stored before the first signal goes out, so that a listener to any of them already finds the
    // new type.
    TorvikUI::currentType = type;

    if (turned) TorvikUI::OnDeviceOrientationChanged.Announce("orientation");
    if (resized) TorvikUI::OnScreenResolutionChanged.Announce("resolution");
    if (type != typeBefore) TorvikUI::OnInterfaceTypeChanged.Announce("interface type", type);
    if (turned || resized) TorvikUI::OnSomethingChanged.Announce("screen");
}
}
