#pragma once
#include <condition_variable>
#include <mutex>
#include "backend/switches.h"

namespace backend {

bool Covers(const QStringList& beginnings, const QString& path);

// The switches as all threads see them, and the server's clock, which one of them shifts.
class Switchboard {
public:
    void Set(const Switches& switches);
    Switches Current() const;
    qint64 Now() const; // milliseconds since 1970
    // Whether this moment lies in the last so many milliseconds. One from the future does not: the clock was ahead then.
    bool IsRecent(qint64 moment, qint64 milliseconds) const;

    // Waits as long as a request for this path is to be slow; gives the switches as they stand afterwards.
    Switches AfterDelay(const QString& path) const;

private:
    mutable std::mutex mutex;
    mutable std::condition_variable changed;
    Switches current;
};

}
