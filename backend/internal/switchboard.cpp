/*
 * Guards the switches and the shifted clock with one mutex. Set swaps the switches as a whole and
 * wakes the requests that AfterDelay holds back.
 */
#include "backend/internal/switchboard.h"
#include <QDateTime>

namespace backend {

bool Covers(const QStringList& beginnings, const QString& path) {
    return std::ranges::any_of(beginnings, [&](const QString& beginning) { return path.startsWith(beginning); });
}

void Switchboard::Set(const Switches& switches) {
    const std::lock_guard lock(mutex);
    current = switches;
    changed.notify_all();
}

Switches Switchboard::Current() const {
    const std::lock_guard lock(mutex);
    return current;
}

qint64 Switchboard::Now() const {
    const std::lock_guard lock(mutex);
    return QDateTime::currentMSecsSinceEpoch() + std::chrono::milliseconds(current.clockShift).count();
}

bool Switchboard::IsRecent(qint64 moment, qint64 milliseconds) const {
    const qint64 age = Now() - moment;
    return age >= 0 && age <= milliseconds;
}

Switches Switchboard::AfterDelay(const QString& path) const {
    std::unique_lock lock(mutex);
    // A path that is not slow passes at once, and a waiting one goes on as soon as Set stops
    // slowing it. The longest wait is fixed on entry.
    changed.wait_for(lock, current.delay, [&] { return !Covers(current.slow, path); });
    return current;
}

}
