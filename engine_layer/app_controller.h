#pragma once
#include <QString>
#include "framework/core/event.h"

struct AppEvent {
    inline static constexpr Event<bool> Pause{type<AppEvent>, "Pause"};
    inline static constexpr Event<bool> Focus{type<AppEvent>, "Focus"};
    inline static constexpr Event<> Restarting{type<AppEvent>, "Restarting"};
    inline static constexpr Event<> Quitting{type<AppEvent>, "Quitting"}; // the last chance to save: no stop follows
};

class IAppController {
public:
    virtual ~IAppController() = default;
    virtual const QString& PersistentDataPath() const = 0;
    virtual QString Version() const = 0;
    virtual bool IsPaused() const = 0;
    virtual bool IsFocused() const = 0;
    // Announces it at once. At the end of the frame the context stops, and the first scene makes a new one.
    virtual void Restart() = 0;
};
