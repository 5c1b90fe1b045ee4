// The app, running by the clock, which says when its lessons list is there to be used.
#include <cstdio>
#include "engine/runtime.h"
#include "framework/core/corvane.h"
#include "framework/core/event_dispatcher.h"
#include "start/launch.h"
#include "ui/controls/controls_controller.h"
#include "ui/screens/screens_controller.h"

int main(int argc, char** argv) {
    // Both listeners are tied to this object, which lives until main returns and so outlasts the
    // launch.
    const auto life = Make<Object>();
    const auto tell = [](const ui::ScreenBase* screen) {
        if (screen != &ui::Screens::MicroLessons) return;
        const auto* cards = Corvane::Get<ui::UIControlsController>()->FindInstance(*screen)->Find("contentContainer");
        std::fputs(cards->IsActive() && !cards->Children().empty() ? "the list is there\n" : "the list has no cards yet\n", stderr);
    };
    return start::launch(argc, argv, [&](Runtime& runtime) {
        // The dispatcher comes from the running context, so this listener is added only when a
        // context has started. The outer one is in place before Run takes over the thread.
        const auto listen = [&](IContext*) { Corvane::Get<IEventDispatcher>()->AddListener(ui::ScreenEvent::Shown, {life.get(), tell}); };
        Corvane::OnContextStarted.Add({life.get(), listen});
        runtime.window.Run();
    });
}
