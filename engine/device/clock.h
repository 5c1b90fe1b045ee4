#pragma once
#include <QDateTime>
#include <QTimeZone>

// The time of day and the time zone as the app sees them. A test sets both.
class Clock {
public:
    static QDateTime Now(); // UTC
    static QDateTime Local() { return Now().toTimeZone(Zone()); }
    static QTimeZone Zone();
    // Whether this moment, in Unix seconds, lies in the last so many seconds. One from the future does not: the clock was
    // ahead when it was noted.
    static bool IsRecent(qint64 moment, qint64 seconds);
    static double SinceStart();               // seconds of real time; of frames, while the clock is set
    static void SetNow(const QDateTime& now); // and goes on from there with the stage's frames
    static void SetZone(const QTimeZone& zone);
    static void Reset();
};
