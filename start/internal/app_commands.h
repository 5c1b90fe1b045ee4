/*
 * Sets the app-wide defaults at the start, and lets a binding run a plain function as a command.
 */
#pragma once
#include <QLocale>
#include <functional>
#include "engine/scene/stage.h"
#include "engine_layer/device_controller.h"
#include "framework/commands/command.h"

namespace start {

class AppInitializeCommand final : public Command<> {
    Inject<IDeviceController> DeviceController{this};

    void Execute() override {
        Stage::Now().targetFrameRate = 120;
        QLocale::setDefault(QLocale(QLocale::English, QLocale::UnitedStates)); // numbers and dates read the same on every device
        // A first value only: UpdateAvailableOrientationsCommand can replace it when screens are
        // shown.
        DeviceController->SetAvailableOrientations(DeviceScreenOrientation::Portrait);
    }
};

class ActionCommand final : public Command<std::function<void()>> {
    void Execute(const std::function<void()>& action) override {
        // Calling an empty std::function would throw std::bad_function_call, so an empty action
        // does nothing.
        if (action) action();
    }
};
}
