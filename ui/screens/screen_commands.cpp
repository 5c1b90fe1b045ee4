#include "ui/screens/screen_commands.h"

namespace ui {

void ScreenShowCommand::Execute(const Screen<>* screen, Transition transition) {
    if (ScreensController->CheckScreenIsActive(*screen)) return;
    auto run = Retain();
    EventMap->Map(ScreenEvent::Shown, this, [=, this](const ScreenBase* shown) {
        if (shown != screen) return;
        EventMap->UnmapAll();
        run.Release();
    });
    EventMap->Map(ScreenEvent::ShowFailed, this, [=, this](const ScreenBase* failed, const std::exception_ptr& error) {
        if (failed != screen) return;
        EventMap->UnmapAll();
        run.Fail(error);
    });
    ScreensController->Show(*screen, transition);
}
}
