#pragma once
#include "engine_layer/async_resolver.h"
#include "services/utils/date_time_extensions.h"
#include "ui/widgets/widget_view.h"

namespace palace {

// Shows N down to 0, and ends a second later. It also counts while it is hidden.
class HUDCountdown final : public ui::WidgetView<Label> {
public:
    void Set(int seconds) {
        secondsLeft = seconds;
        Item().SetText(services::DateTimeExtensions::FormatSeconds(seconds, services::DateTimeExtensions::SecondsFormat::Timer));
    }

    void TryStart() {
        if (secondsLeft < 1) return;
        Stop();
        tick = AsyncResolver->IntervalCall({this, &HUDCountdown::Tick}, 1);
    }

    bool Stop() { return AsyncResolver->CancelCall(tick); } // says whether it was counting

    Signal<> OnEnd;

private:
    void Tick() {
        if (secondsLeft > 0) return Set(secondsLeft - 1);
        Stop();
        OnEnd();
    }

    Inject<IAsyncResolver> AsyncResolver{this};
    IAsyncResolver::CallId tick = IAsyncResolver::DefaultCallId;
    int secondsLeft = 0;
};
}
