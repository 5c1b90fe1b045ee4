/*
 * Keeps the list of open screens and decides which of them is current. Showing takes the instance
 * from UIControlsController, activates it and updates the list before any event of the new screen
 * goes out. Hiding closes a screen and, when that leaves none current, raises the front one of the
 * list through ShowWith again.
 */
#include "ui/basic_screens/internal/screens_controller.h"

namespace ui::basic {

void ScreensController::ShowWith(const ScreenBase& screen, ControlData data, ScreenBehavior behavior) {
    Log.Debug("Show. {0} {1}", screen, behavior);
    if (current == &screen) return Log.Warn("Screen already shown: {0}", screen);
    if (behavior == ScreenBehavior::Replace && current) Close(*current);

    auto* instance = Controls->FindInstance(screen);
    bool isNew = !instance;
    try {
        Controls->Activate(screen, isNew ? Controls->GetInstance(screen) : *instance, data);
    } catch (const std::exception& error) { return Log.Error("Failed to instantiate screen: {0} ({1})", screen, error); }
    // A background screen that is shown again must not stand in the list twice, so its old entry
    // goes before the new one is put in.
    Forget(screen);
    open.insert(behavior == ScreenBehavior::OpenOnTop ? open.begin() : open.end(), {&screen, std::move(data)});
    if (isNew) EventMap->Dispatch(ScreenEvent::Created, &screen);
    if (behavior == ScreenBehavior::OpenInBackground) return;

    auto* covered = std::exchange(current, &screen);
    EventMap->Dispatch(ScreenEvent::Shown, &screen);
    if (behavior == ScreenBehavior::OpenOnTop && covered) EventMap->Dispatch(ScreenEvent::Hidden, covered);
}

void ScreensController::Hide(const ScreenBase& screen) {
    Log.Debug("Hide. {0}", screen);
    Close(screen);
    // The data is passed by value, so it outlives the entry, which ShowWith erases and puts in
    // again.
    if (!current && !open.empty()) ShowWith(*open.front().screen, open.front().data, ScreenBehavior::OpenOnTop);
}

void ScreensController::Close(const ScreenBase& screen) {
    if (!Forget(screen)) return Log.Error("Specified screen is not shown: {0}", screen);
    if (current == &screen) current = nullptr;
    Controls->Deactivate(screen);
    EventMap->Dispatch(ScreenEvent::Hidden, &screen);
    if (screen.ToDestroyOnDeactivation()) EventMap->Dispatch(ScreenEvent::Destroyed, &screen);
}

bool ScreensController::Forget(const ScreenBase& screen) {
    return std::erase_if(open, [&](auto& entry) { return entry.screen == &screen; });
}
}
