#include "engine/device/clock.h"
#include <chrono>
#include <optional>
#include "engine/scene/frames_time.h"

namespace {
const auto processStart = std::chrono::steady_clock::now();
std::optional<QDateTime> setNow;
std::optional<QTimeZone> setZone;
double framesTimeWhenSet = 0;
}

QDateTime Clock::Now() {
    return setNow ? setNow->addMSecs(qRound64((FramesTime::passed - framesTimeWhenSet) * 1000)) : QDateTime::currentDateTimeUtc();
}

QTimeZone Clock::Zone() { return setZone ? *setZone : QTimeZone::systemTimeZone(); }

bool Clock::IsRecent(qint64 moment, qint64 seconds) {
    const qint64 age = Now().toSecsSinceEpoch() - moment;
    return age >= 0 && age <= seconds;
}

double Clock::SinceStart() {
    return setNow ? FramesTime::passed : std::chrono::duration<double>(std::chrono::steady_clock::now() - processStart).count();
}

void Clock::SetNow(const QDateTime& now) {
    setNow = now.toUTC();
    framesTimeWhenSet = FramesTime::passed;
}

void Clock::SetZone(const QTimeZone& zone) { setZone = zone; }

void Clock::Reset() {
    setNow.reset();
    setZone.reset();
}
