#pragma once
#include "framework/core/event.h"

struct FullScreenEvent {
    inline static constexpr Event<bool> Changed{type<FullScreenEvent>, "Changed"};
};

// In a template, a Button with the view "FullScreenButton" toggles it.
class IFullScreenController {
public:
    virtual ~IFullScreenController() = default;
    virtual bool IsInFullScreen() const = 0;
    virtual void ToggleFullScreen() = 0;
};
