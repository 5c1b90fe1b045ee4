#pragma once
#include "engine/format.h"

namespace lesson_screens {

// Seconds as every clock in a step shows them: two digits each, and minutes that never turn into hours.
struct ClockTime {
    explicit ClockTime(int allSeconds) : minutes(Format("{0:00}", allSeconds / 60)), seconds(Format("{0:00}", allSeconds % 60)) {}
    QString ToString() const { return minutes + ':' + seconds; }

    QString minutes, seconds;
};
}
