#pragma once
#include "records/record.h"

namespace records {
// Of loci, points or steps: more than any lesson has, and so few that their sums over a curriculum fit an int.
constexpr int LargestAmount = 100'000;

inline void demandAmount(double amount, const char* key) {
    if (!(amount >= 0 && amount <= LargestAmount)) throw RecordException(QString("wants a number from 0 to %1").arg(LargestAmount), key);
}
}
