/*
 * Formats time spans and converts between UTC date-times and Unix timestamps.
 */
#pragma once
#include <QDateTime>
#include <chrono>

namespace services {

struct DateTimeExtensions {
    // The numbers are spelled out, and the tests cast 1 to 5 to reach each format.
    enum class SecondsFormat {
        Timer = 1,                 // 01:01, 01:01:01
        TimerWithHours = 2,        // 00:01:01
        TimerLettered = 3,         // 1h 1m 01s
        OneValue = 4,              // 1d, 1h, 1m, 1s, 0ms
        TimerWithMinifiedHours = 5 // 01:01, 1:01:01
    };

    // A span below zero counts as zero.
    static QString FormatSeconds(std::chrono::milliseconds span, SecondsFormat format);
    // Whole seconds go through the millisecond overload, so both follow the same rules.
    static QString FormatSeconds(qint64 seconds, SecondsFormat format) { return FormatSeconds(std::chrono::seconds(seconds), format); }

    // Milliseconds are cut off, so converting there and back can lose up to 999 of them.
    static qint64 ToUnixTimestamp(const QDateTime& time) { return time.toMSecsSinceEpoch() / 1000; }
    static QDateTime FromUnixTimestamp(qint64 seconds) { return QDateTime::fromSecsSinceEpoch(seconds, Qt::UTC); }
    static QDateTime FromUnixTimestampMilliseconds(qint64 milliseconds) { return QDateTime::fromMSecsSinceEpoch(milliseconds, Qt::UTC); }
};
}
