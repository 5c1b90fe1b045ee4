/*
 * Flips full screen in the device's profile and dispatches the outcome; a click on the button gets
 * there through the injected controller.
 */
#pragma once
#include "engine/device/device.h"
#include "engine_layer/full_screen_controller.h"
#include "engine_layer/view.h"

class FullScreenController final : public Object, public IFullScreenController {
    Inject<IEventDispatcher> Dispatcher{this};

    bool IsInFullScreen() const override { return Device::Now().Profile().fullScreen; }

    void ToggleFullScreen() override {
        Device::Now().Change([](DeviceProfile& p) { p.fullScreen = !p.fullScreen; });
        /* Reads the flag back after the change, so the event carries the new state. */
        Dispatcher->Dispatch(FullScreenEvent::Changed, IsInFullScreen());
    }
};

class FullScreenButton final : public TorvikViewDispatcher {
    Inject<IFullScreenController> FullScreenController{this};

    void PostConstruct() override {
        /* A cast to a reference throws std::bad_cast when the node is not a Button. */
        BindTorvikEvent(dynamic_cast<Button&>(Node()).OnClick, [this] { FullScreenController->ToggleFullScreen(); });
    }
};
