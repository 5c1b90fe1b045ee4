/*
 * Answers questions about the device from values kept in its own fields. The getters only read
 * those fields, so an answer is as fresh as the last value stored there. Both kinds of orientation
 * also have an announced counterpart, held apart from the current value.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/device_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"

class DeviceControllerRuntime final : public Object, public IDeviceController {
    void PostConstruct() override;
    void PreDestroy() override;
    ::DevicePlatform DevicePlatform() const override { return platform; }
    ::DeviceType DeviceType() const override { return deviceType; }
    ::DeviceOrientation DeviceOrientation() const override { return orientation; }
    ::DeviceScreenOrientation DeviceScreenOrientation() const override { return screenOrientation; }
    ::DeviceScreenOrientation AvailableOrientations() const override { return available; }
    void SetAvailableOrientations(::DeviceScreenOrientation set) override;
    void OnPause(bool paused);
    void Check();

    static constexpr double OrientationCheckTimeout = 0.2;
    Logger Log{this, LogLevel::Warning};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IEventMap> EventMap{this};
    ::DevicePlatform platform{};
    ::DeviceType deviceType{};
    ::DeviceOrientation orientation{}, announcedOrientation = ::DeviceOrientation::Unknown;
    ::DeviceScreenOrientation screenOrientation{}, announcedScreenOrientation{}, available{};
    /* Holds the resolver's default id until the id of a call is stored here. */
    IAsyncResolver::CallId checkCall = IAsyncResolver::DefaultCallId;
};
