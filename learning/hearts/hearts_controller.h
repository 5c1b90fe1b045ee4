#pragma once
#include <QtGlobal>
#include "framework/core/event.h"

namespace learning {

struct HeartsEvent {
    inline static constexpr Event<int, int> Changed{type<HeartsEvent>, "Changed"}; // the new count, and the signed change
    inline static constexpr Event<qint64> Tick{type<HeartsEvent>, "Tick"};         // seconds to the next heart; -1: the timer has stopped
};

// The user's stamina. Below the maximum it grows back by itself, also while the app is closed.
// What needs the count throws while no account is loaded.
class IHeartsController {
public:
    virtual ~IHeartsController() = default;
    virtual int Hearts() const = 0;
    int HeartsMissing() const { return HeartsMax() - Hearts(); }
    virtual int HeartsMax() const = 0;
    virtual qint64 HeartSecondsLeft() const = 0;        // as of the last tick; -1 while none is on its way
    virtual bool IsNormalizationInProgress() const = 0; // those that grew while the app was closed are being added
    virtual bool IsMaxHearts() const = 0;               // false while no account is loaded
    bool IsNoHearts() const { return Hearts() < 1; }
    bool HasHearts() const { return Hearts() > 0; }

    void AddHeart() { AddHearts(1); }
    virtual void AddHearts(int count) = 0; // also beyond the maximum
    virtual void SetMaxHearts() = 0;
    void DeductHeart() { DeductHearts(1); }
    virtual void DeductHearts(int count) = 0; // without hearts it only warns
};
}
