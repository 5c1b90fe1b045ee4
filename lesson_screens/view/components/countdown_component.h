/*
 * Shows the time left as two labels and a share of a ring.
 */
#pragma once
#include "engine_layer/view.h"
#include "lesson_screens/view/components/clock_time.h"

namespace lesson_screens {

// Minutes and seconds, and a ring that empties with them.
class CountdownComponent final : public TorvikViewDispatcher {
public:
    // ofSeconds must not be 0, as it divides: 45 of 60 shows 00 and 45, with the ring at 0.75.
    void Show(int secondsLeft, double ofSeconds) {
        const ClockTime time(secondsLeft);
        textTimerMinutes->SetText(time.minutes);
        textTimerSeconds->SetText(time.seconds);
        dynamic_cast<Progress&>(Node()).SetValue(secondsLeft / ofSeconds);
    }

private:
    Widget<Label> textTimerMinutes{this, "minutes"};
    Widget<Label> textTimerSeconds{this, "seconds"};
};
}
