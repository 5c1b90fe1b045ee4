/*
 * Splits a number of seconds into two zero-padded labels and sets the fraction that remains on its
 * own node, which has to be a Progress.
 */
#pragma once
#include "engine_layer/view.h"

namespace lesson_screens {

// Minutes and seconds, and a ring that empties with them.
class CountdownComponent final : public TorvikViewDispatcher {
public:
    void Show(int secondsLeft, double ofSeconds) {
        const auto twoDigits = [](int number) { return QString::number(number).rightJustified(2, '0'); };
        // Minutes are not wrapped at the hour: 3725 seconds show as 62 and 05.
        textTimerMinutes->SetText(twoDigits(secondsLeft / 60));
        textTimerSeconds->SetText(twoDigits(secondsLeft % 60));
        // The double divisor keeps the fraction, so 45 of 60 seconds gives 0.75.
        dynamic_cast<Progress&>(Node()).SetValue(secondsLeft / ofSeconds);
    }

private:
    Widget<Label> textTimerMinutes{this, "minutes"};
    Widget<Label> textTimerSeconds{this, "seconds"};
};
}
