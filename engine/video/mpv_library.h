#pragma once
#include <mpv/client.h>
#include <mpv/render.h>
#include "engine/device/late_library.h"

// The functions of libmpv. It is not linked: with all that it brings, it would double the time of the app's start.
class MpvLibrary : LateLibrary {
    MpvLibrary() : LateLibrary("mpv", 2) {}

public:
    // Loads it the first time, which takes a while. Null on a system without it.
    static const MpvLibrary* Get() {
        static const MpvLibrary loaded;
        return loaded.isComplete ? &loaded : nullptr;
    }

#define MPV_FUNCTION(name) const decltype(&mpv_##name) name = Find<decltype(&mpv_##name)>("mpv_" #name)
    MPV_FUNCTION(create);
    MPV_FUNCTION(initialize);
    MPV_FUNCTION(terminate_destroy);
    MPV_FUNCTION(set_option_string);
    MPV_FUNCTION(set_wakeup_callback);
    MPV_FUNCTION(command_async);
    MPV_FUNCTION(get_property_async);
    MPV_FUNCTION(observe_property);
    MPV_FUNCTION(wait_event);
    MPV_FUNCTION(render_context_create);
    MPV_FUNCTION(render_context_set_update_callback);
    MPV_FUNCTION(render_context_update);
    MPV_FUNCTION(render_context_render);
    MPV_FUNCTION(render_context_free);
#undef MPV_FUNCTION
};
