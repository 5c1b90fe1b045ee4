#pragma once
#include "engine/audio.h"
#include "engine/console.h"
#include "engine/device.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "engine/web.h"
#include "engine/window.h"

// The whole engine, made and freed in the right order. There is one at a time: the app's, or a test's.
struct Runtime {
    explicit Runtime(DeviceProfile profile) : device(std::move(profile)) { Console::Capture(); }
    ~Runtime() { stage.Clear(); } // what is on it leaves while everything is still there

    Device device;
    Audio audio;
    Stage stage;
    Web web;
    Window window;
    Templates templates{window.Engine()};
};
