/*
 * Declares the screens service that keeps a list of what is open, with a pointer to the current
 * screen beside it.
 */
#pragma once
#include <deque>
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "ui/basic_screens/screens_controller.h"
#include "ui/controls/controls_controller.h"

namespace ui::basic {

class ScreensController final : public Object, public IScreensController {
    struct OpenScreen {
        const ScreenBase* screen;
        /* Kept so that the screen can be activated with the same data when it becomes current
           again. */
        ControlData data;
    };
    void ShowWith(const ScreenBase& screen, ControlData data, ScreenBehavior behavior) override;
    void Hide(const ScreenBase& screen) override;
    const ScreenBase* CurrentScreen() const override { return current; }
    /* Counts covered and background screens too. */
    bool HasShownScreens() const override { return !open.empty(); }
    bool CheckScreenIsActive(const ScreenBase& screen) const override { return Controls->CheckControlIsActive(screen); }
    bool Forget(const ScreenBase& screen);
    void Close(const ScreenBase& screen);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<UIControlsController> Controls{this};
    /* The front entry is the next to become current once Hide leaves none. */
    std::deque<OpenScreen> open;
    /* Null also while only background screens are open. */
    const ScreenBase* current = nullptr;
};
}
