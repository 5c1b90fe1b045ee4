/*
 * Finds the next local midnight by shifting UTC to local time, taking the date and shifting back.
 */
#include "services/utils/date_time_utils.h"
#include <QTimeZone>
#include "engine/device/clock.h"

namespace services {

int DateTimeUtils::GetUtcOffset(const QDateTime& time) { return Clock::Zone().offsetFromUtc(time); }

QDateTime DateTimeUtils::GetUpcomingMidnightUtcFromUtc(const QDateTime& now) {
    const int offset = GetUtcOffset(now);
    const auto today = now.toUTC().addSecs(offset).date();
    // At +2 hours, 2 July 00:00 becomes 1 July 22:00 UTC.
    return today.addDays(1).startOfDay(Qt::UTC).addSecs(-offset);
}
}
