#pragma once
#include "framework/core/event.h"

struct AndroidEvent {
    inline static constexpr Event<> Back{type<AndroidEvent>, "Back"}; // when the key is let go
};

struct AndroidUtils {
    static int GetCurrentAndroidAPIVersion();
};
