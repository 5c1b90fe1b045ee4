#pragma once
#include "engine/canvas/templates.h"
#include "engine/canvas/window.h"
#include "engine/device/console.h"
#include "engine/device/device.h"
#include "engine/device/notification_center.h"
#include "engine/scene/stage.h"
#include "engine/sound/audio.h"
#include "engine/space/space_picture.h"
#include "engine/web/web.h"

// The whole engine, made and freed in the right order. There is one at a time: the app's, or a test's.
struct Runtime {
    explicit Runtime(DeviceProfile profile) : device(std::move(profile)) { Console::Capture(); }
    ~Runtime() { stage.Clear(); } // what is on it leaves while everything is still there

    Device device;
    Audio audio;
    Stage stage;
    NotificationCenter notifications;
    Web web;
    Window window;
    SpacePicture spacePicture{window.Canvas(), window.Engine()};
    Templates templates{window.Engine()};
};
