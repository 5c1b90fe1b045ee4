#include "engine/device/clock.h"
#include <chrono>
#include <optional>

namespace {
const auto processStart = std::chrono::steady_clock::now();
std::optional<QDateTime> setNow;
std::optional<QTimeZone> setZone;
double framesTime = 0, framesTimeWhenSet = 0;
}

QDateTime Clock::Now() {
    return setNow ? setNow->addMSecs(qRound64((framesTime - framesTimeWhenSet) * 1000)) : QDateTime::currentDateTimeUtc();
}

QTimeZone Clock::Zone() { return setZone ? *setZone : QTimeZone::systemTimeZone(); }

bool Clock::IsRecent(qint64 moment, qint64 seconds) {
    const qint64 age = Now().toSecsSinceEpoch() - moment;
    return age >= 0 && age <= seconds;
}

double Clock::SinceStart() {
    return setNow ? framesTime : std::chrono::duration<double>(std::chrono::steady_clock::now() - processStart).count();
}

void Clock::SetNow(const QDateTime& now) {
    setNow = now.toUTC();
    framesTimeWhenSet = framesTime;
}

void Clock::SetZone(const QTimeZone& zone) { setZone = zone; }

void Clock::Reset() {
    setNow.reset();
    setZone.reset();
    framesTime = 0;
}

void Clock::Advance(double seconds) { framesTime += seconds; }
