#pragma once
#include <QSize>
#include "ui/widgets/torvik_ui.h"

namespace ui {

// Turns changes of the device into TorvikUI's signals.
class TorvikUIAgent final : public Object {
    void PostConstruct() override;
    void PreDestroy() override { TorvikUI::currentType.reset(); }
    void OnDeviceChanged();
    InterfaceOrientation orientation = TorvikUI::DeviceOrientation();
    QSize size{TorvikUI::ScreenWidth(), TorvikUI::ScreenHeight()};
};
}
