/*
 * Connects the engine's services to the context, one module for each concern. Most modules bind an
 * interface to its controller when they are constructed, and the log module also fetches its
 * controller at once. AndroidModule binds nothing: it listens to the device's back signal and
 * passes it on as an event.
 */
#pragma once
#include "engine/canvas/input.h"
#include "engine_layer/android.h"
#include "engine_layer/internal/device_controller.h"
#include "engine_layer/internal/full_screen_controller.h"
#include "engine_layer/internal/internet_reachability_controller.h"
#include "engine_layer/internal/log_controller.h"
#include "framework/module.h"

// The modules that the engine's extension adds to its context.
class AndroidModule final : public Module {
    Inject<IEventDispatcher> Dispatcher{this};
    void PostConstruct() override { Device::Now().OnBack.Add({this, &AndroidModule::OnBack}); }

    void OnBack() {
        // When CloseOpenList returns true the press is used up, and listeners hear nothing of it.
        if (!Input::CloseOpenList()) Dispatcher->Dispatch(AndroidEvent::Back);
    }
};

class DeviceModule final : public Module {
    void PostConstruct() override { InjectionBinder->Bind<IDeviceController, DeviceControllerRuntime>().ConstructOnStart(); }
};

class FullScreenModule final : public Module {
    void PostConstruct() override {
        InjectionBinder->Bind<IFullScreenController, FullScreenController>();
        // The button injects IFullScreenController, so it depends on the binding above.
        MediationBinder->Bind<FullScreenButton>();
    }
};

class InternetReachabilityModule final : public Module {
    void PostConstruct() override { InjectionBinder->Bind<IInternetReachabilityController, InternetReachabilityController>(); }
};

class LogModule final : public Module {
    void PostConstruct() override {
        InjectionBinder->Bind<ILogController, LogController>();
        InjectionBinder->Get<ILogController>(); // now, so that it has the lines of the modules that follow
    }
};
