/*
 * Splits a span into hours, minutes and seconds once, then lets the chosen format pick which of
 * them to print.
 */
#include "services/utils/date_time_extensions.h"
#include <stdexcept>
#include "engine/format.h"

namespace services {

QString DateTimeExtensions::FormatSeconds(std::chrono::milliseconds span, SecondsFormat format) {
    const qint64 milliseconds = std::max<qint64>(span.count(), 0);
    // Hours are not wrapped at 24, so 90,000 seconds print as 25:00:00 in the timer formats.
    const qint64 hours = milliseconds / 3'600'000;
    const qint64 minutes = milliseconds / 60'000 % 60;
    const qint64 seconds = milliseconds / 1000 % 60;
    auto timer = [&](const char* pattern) { return Format(pattern, hours, minutes, seconds); };

    switch (format) {
        case SecondsFormat::Timer:
            return timer(hours ? "{0:D2}:{1:D2}:{2:D2}" : "{1:D2}:{2:D2}");
        case SecondsFormat::TimerWithHours:
            return timer("{0:D2}:{1:D2}:{2:D2}");
        case SecondsFormat::TimerLettered:
            return timer("{0}h {1}m {2:D2}s");
        case SecondsFormat::TimerWithMinifiedHours:
            return timer(hours ? "{0}:{1:D2}:{2:D2}" : "{1:D2}:{2:D2}");
        case SecondsFormat::OneValue:
            // The largest unit that is not zero wins and the rest is cut off: 3661 seconds give
            // "1h", 25 hours "1d".
            if (hours >= 24) return Format("{0}d", hours / 24);
            if (milliseconds < 1000) return Format("{0}ms", milliseconds);
            return timer(hours ? "{0}h" : minutes ? "{1}m" : "{2}s");
    }
    // Reached only by a number cast to the enumeration that matches no case.
    throw std::out_of_range("format");
}
}
