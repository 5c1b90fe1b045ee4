#include "learning/hearts/internal/hearts_controller.h"
#include <QScopedValueRollback>
#include <algorithm>
#include <cmath>
#include "accounts/auth/auth_event.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine/device/clock.h"

namespace learning {

void HeartsController::PostConstruct() {
    EventMap->Map(accounts::UserDataEvent::LoadSuccess, this, &HeartsController::OnUserDataLoaded);
    EventMap->Map(accounts::UserDataEvent::Overtaken, this, &HeartsController::OnOvertaken);
    // The account goes before the log-out is complete, and no tick may come between the two.
    EventMap->Map(accounts::UserDataEvent::Unloaded, this, &HeartsController::TryStopHeartsTimer);
    EventMap->Map(accounts::AuthEvent::LogOutComplete, this, &HeartsController::TryStopHeartsTimer);
    EventMap->Map(HeartsEvent::Changed, this, &HeartsController::OnHeartsChanged);
}

void HeartsController::PreDestroy() {
    EventMap->UnmapAll();
    TryStopHeartsTimer();
}

void HeartsController::AddHearts(int count) {
    Log.Debug("Add hearts: {0}", count);
    Change(Hearts() + count, Clock::Now().toSecsSinceEpoch());
}

void HeartsController::SetMaxHearts() {
    Log.Debug("Set max hearts");
    Change(HeartsMax(), 0);
}

// The wait starts with the first heart lost; a further loss does not delay the one that is on its way.
void HeartsController::DeductHearts(int count) {
    if (IsNoHearts()) return Log.Warn("No hearst deducted. Player has no hearts.");
    Log.Debug("Deduct hearts: {0}", count);
    const auto timestamp = IsMaxHearts() ? Clock::Now().toSecsSinceEpoch() : Account().HeartsChangedTimestamp();
    Log.Debug("New hearts: {0}", Hearts() - count);
    Change(Hearts() - count, timestamp);
}

void HeartsController::Change(int hearts, qint64 timestamp) {
    const int delta = hearts - Hearts();
    Account().ChangeHearts(hearts, timestamp);
    EventMap->Dispatch(HeartsEvent::Changed, hearts, delta);
}

// No write follows, which from a device that is merely open would undo what another has earned meanwhile.
void HeartsController::Grow(int count) {
    Log.Debug("Add hearts: {0}", count);
    Account().GrowHearts(Hearts() + count, Clock::Now().toSecsSinceEpoch());
    EventMap->Dispatch(HeartsEvent::Changed, Hearts(), count);
}

void HeartsController::OnOvertaken() {
    NormalizeHearts();
    if (tickCallId != IAsyncResolver::DefaultCallId) heartSecondsLeft = Period() - SecondsSinceChange(); // not by our own loss
    const QScopedValueRollback normalizing(isNormalizing, true);
    EventMap->Dispatch(HeartsEvent::Changed, Hearts(), 0);
}

void HeartsController::OnUserDataLoaded() {
    NormalizeHearts();
    TryStartHeartsTimer();
}

void HeartsController::OnHeartsChanged(int, int) { HeartsMissing() > 0 ? TryStartHeartsTimer() : TryStopHeartsTimer(); }

void HeartsController::NormalizeHearts() {
    if (IsMaxHearts()) return Log.Debug("NormalizeHearts. Hearts are on max.");
    const QScopedValueRollback normalizing(isNormalizing, true);
    Log.Debug("Normalizing hearts...");
    Log.Debug("HeartsMissing: {0}", HeartsMissing());
    Log.Debug("SecondsSinceLastDeduction: {0}", SecondsSinceChange());
    const int due = HeartsDue();
    Log.Debug("HeartsToAdd: {0}", due);
    if (due > 0) Grow(due);
}

void HeartsController::TryStartHeartsTimer() {
    if (HeartsMissing() < 1) return Log.Debug("TryStartHeartsTimer. Hearts are >= max.");
    if (tickCallId != IAsyncResolver::DefaultCallId) return Log.Debug("Hearts timer already running.");
    Log.Debug("Starting hearts timer...");
    tickCallId = AsyncResolver->IntervalCall({this, &HeartsController::OnTick}, 1);
    OnTick();
}

// Adding comes last: it announces a change, which may stop this timer.
void HeartsController::OnTick() {
    heartSecondsLeft = Period() - SecondsSinceChange();
    const int due = heartSecondsLeft < 0 ? HeartsDue() : 0;
    if (due > 0 && due < HeartsMissing()) heartSecondsLeft = due == 1 ? heartSecondsLeft + Period() : Period();
    Log.Debug("SecondsTillNextHeart: {0} HeartsMissing: {1}", heartSecondsLeft, HeartsMissing());
    EventMap->Dispatch(HeartsEvent::Tick, qint64(heartSecondsLeft));
    if (due > 0) Grow(due);
}

void HeartsController::TryStopHeartsTimer() {
    AsyncResolver->CancelCall(tickCallId);
    heartSecondsLeft = -1;
    Log.Debug("Hearts timer stopper.");
    EventMap->Dispatch(HeartsEvent::Tick, -1);
}

// A clock that was ahead has left a time that would hold the next heart back until then. Two devices' clocks differ by less.
qint64 HeartsController::SecondsSinceChange() {
    constexpr qint64 clockErrorSeconds = 60;
    const qint64 now = Clock::Now().toSecsSinceEpoch();
    if (Account().HeartsChangedTimestamp() > now + clockErrorSeconds) Account().CorrectHeartsTimestamp(now);
    return std::max<qint64>(0, now - Account().HeartsChangedTimestamp());
}

// Never more than are missing. Without a period nothing grows.
int HeartsController::HeartsDue() {
    if (Period() <= 0) return 0;
    const float grown = std::floor(float(SecondsSinceChange()) / float(Period()));
    return int(std::max(0.f, std::min(grown, float(HeartsMissing()))));
}
}
