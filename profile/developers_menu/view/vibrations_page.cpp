/*
 * Turns presses on the vibration test page into calls to the device. Typed text is checked in
 * Raise and leaves the view as one action with a pattern; the mediator cancels a waiting
 * repetition and then picks a fixed effect, the Nope vibration or the typed pattern. A repeating
 * pattern is kept going here: Play hands one round to the device and schedules itself for the time
 * at which that round is over.
 */
#include "profile/developers_menu/view/vibrations_page.h"
#include <map>
#include <numeric>
#include <span>
#include "engine/device/device.h"
#include "services/utils/vibrations.h"

namespace profile {

void DevelopersMenuVibrationsScreenView::Raise(DevMenuVibrationAction action, const QStringList& times, const QString& repeat) {
    bool isNumber = false;
    DevMenuVibrationAndroidPattern given{.repeat = repeat.toInt(&isNumber)};
    // The index must lie inside the list: with four times, -1 to 3 pass and 4 is refused. Nothing
    // is dispatched on an error.
    if (!isNumber || given.repeat < -1 || given.repeat >= times.size()) return Log.Error("'{0}' is no index of the pattern", repeat);
    for (const auto& time : times) {
        given.pattern.push_back(time.toLongLong(&isNumber));
        if (!isNumber || given.pattern.back() < 0) return Log.Error("'{0}' is no number of milliseconds", time);
    }
    Dispatch(OnAction, action, given);
}

void DevelopersMenuVibrationsMediator::OnViewEnable() {
    EventMap->Map(*View, DevelopersMenuVibrationsScreenView::OnAction, this, &DevelopersMenuVibrationsMediator::OnAction);
    EventMap->Map(*View, DevelopersMenuVibrationsScreenView::OnBack, this, [this] {
        if (!View->InTransition()) ScreensController->Show(ui::Screens::DevelopersMenu, ui::Transition::LeftToRight);
    });
    View->Configure(DevicePlatform::Android);
}

void DevelopersMenuVibrationsMediator::OnAction(DevMenuVibrationAction action, const DevMenuVibrationAndroidPattern& given) {
    using enum DevMenuVibrationAction;
    // Milliseconds, beginning with "on": {20, 80, 40} is 20 on, 80 off, 40 on.
    static const std::map<DevMenuVibrationAction, std::vector<int>> effects{
        {VibratePop, {50}},
        {VibratePeek, {100}},
        {CancelAndroid, {}}, // a new pattern takes the place of the one that runs
        {VibrateIOSLight, {10}},
        {VibrateISOMedium, {20}},
        {VibrateIOSHeavy, {40}},
        {VibrateIOSRigid, {15}},
        {VibrateIOSSoft, {30}},
        {VibrateIOSError, {30, 60, 30, 60, 50}},
        {VibrateIOSSuccess, {20, 80, 40}},
        {VibrateIOSWarning, {40, 120, 20}},
        {VibrateIOSSelectionChanged, {5}},
    };
    // This comes ahead of every action, or the waiting round of an earlier pattern would break
    // into the new effect.
    AsyncResolver->CancelCall(repetition);
    if (action == VibrateAndroidMs || action == VibrateAndroidPatter) return Play(given, 0);
    if (action == VibrateNope) return services::Vibrations::Vibrate(services::VibrationType::Nope);
    Device::Now().Vibrate(effects.at(action));
}

void DevelopersMenuVibrationsMediator::Play(const DevMenuVibrationAndroidPattern& given, int from) {
    std::vector<int> times; // the device's begin with "on"
    // Even places in the pattern are pauses, so a zero "on" goes first to keep the turns right.
    // {0, 200, 100, 300} from 0 becomes {0, 0, 200, 100, 300}; from 1 it starts with 200 and needs
    // none.
    if (from % 2 == 0) times.push_back(0);
    // The typed numbers are 64 bits wide and the device's are int, so larger ones are cut to
    // INT_MAX.
    for (qint64 time : std::span(given.pattern).subspan(from)) times.push_back(int(std::min<qint64>(time, INT_MAX)));
    Device::Now().Vibrate(times);
    if (given.repeat < 0) return;
    // The sum starts from a double, so long times cannot overflow an int.
    const double seconds = std::accumulate(times.begin(), times.end(), 0.) / 1000;
    // The lambda keeps its own copy of the pattern, since the reference may be gone by the time it
    // runs. With repeat 1 in the example above, the next round follows after 0.6 s.
    repetition = AsyncResolver->DelayedCall({this, [this, given] { Play(given, given.repeat); }}, seconds);
}
}
