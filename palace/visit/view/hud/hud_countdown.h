#pragma once
#include "engine_layer/async_resolver.h"
#include "ui/widgets/widget_view.h"

namespace palace {

// Shows N down to 0, and ends a second later. It also counts while it is hidden, but not while it is paused.
class HUDCountdown final : public ui::WidgetView<Label> {
public:
    void Set(int seconds);
    void TryStart();
    void SetPaused(bool on) { isPaused = on; }

    bool Stop() { return AsyncResolver->CancelCall(tick); } // says whether it was counting

    Signal<> OnEnd;

private:
    void Tick();

    Inject<IAsyncResolver> AsyncResolver{this};
    IAsyncResolver::CallId tick = IAsyncResolver::DefaultCallId;
    int secondsLeft = 0;
    bool isPaused = false;
};
}
