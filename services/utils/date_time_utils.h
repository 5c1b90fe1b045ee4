#pragma once
#include <QDateTime>

namespace services {

// In the time zone of the engine's clock. Both midnights count with the offset in force now: on a day when the clocks
// change, they are off by that change.
struct DateTimeUtils {
    static int GetUtcOffset(const QDateTime& time); // seconds

    // The next local midnight, in UTC.
    static QDateTime GetUpcomingMidnightUtcFromUtc(const QDateTime& now);
    static QDateTime GetUpcomingMidnightUtcFromLocal(const QDateTime& now) { return GetUpcomingMidnightUtcFromUtc(now.toUTC()); }

    static QDateTime Min(const QDateTime& a, const QDateTime& b) { return a < b ? a : b; }
    static QDateTime Max(const QDateTime& a, const QDateTime& b) { return a > b ? a : b; }
};
}
