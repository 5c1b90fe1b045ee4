/*
 * Ties a command's retained run to the outcome of showing one screen, and asks for no show when
 * that screen is active already.
 */
#include "ui/screens/screen_commands.h"

namespace ui {

void endWhenShown(const ScreenBase& screen, const RunHandle& run, Object& command, IEventMap& eventMap) {
    eventMap.Map(ScreenEvent::Shown, &command, [&screen, &eventMap, run](const ScreenBase* shown) {
        if (shown != &screen) return;
        // Either outcome removes both handlers, so the run is ended only once.
        eventMap.UnmapAll();
        run.Release();
    });
    eventMap.Map(ScreenEvent::ShowFailed, &command, [&screen, &eventMap, run](const ScreenBase* failed, const std::exception_ptr& error) {
        if (failed != &screen) return;
        eventMap.UnmapAll();
        run.Fail(error);
    });
}

void ScreenShowCommand::Execute(const Screen<>* screen, Transition transition) {
    if (!ScreensController->CheckScreenIsActive(*screen)) ShowAndWait(*screen, transition);
}
}
