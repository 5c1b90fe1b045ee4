#include "engine/clock.h"
#include <optional>

namespace {
std::optional<QDateTime> setNow;
std::optional<QTimeZone> setZone;
}
QDateTime Clock::Now() { return setNow ? *setNow : QDateTime::currentDateTimeUtc(); }
QTimeZone Clock::Zone() { return setZone ? *setZone : QTimeZone::systemTimeZone(); }
void Clock::SetNow(const QDateTime& now) { setNow = now.toUTC(); }
void Clock::SetZone(const QTimeZone& zone) { setZone = zone; }
void Clock::Reset() { setNow.reset(), setZone.reset(); }
void Clock::Advance(double seconds) {
    if (setNow) setNow = setNow->addMSecs(qRound64(seconds * 1000));
}
