#pragma once

namespace ui {

// Sets the Theme from the user's setting and the system's dark mode. Once initialised, it does so again when either
// changes.
class IThemeController {
public:
    virtual ~IThemeController() = default;
    virtual bool Initialized() const = 0;
    virtual void Initialize() = 0; // needs the device settings
    virtual void Update() = 0;
};
}
