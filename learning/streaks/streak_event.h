/*
 * Names the events with which the streak controller answers its callers, and the reasons that a
 * refusal carries. Extend, Repair and ConfirmLose return nothing, so a caller learns the outcome
 * here: a success event with the entry or the day concerned, or a fail event with its reason.
 */
#pragma once
#include "accounts/user_data/user_streaks.h"
#include "framework/core/event.h"

namespace learning {

enum class ExtendFailReason { None = 0, StreakAlreadyExtended = 1, StreakIsLost = 2 };
enum class RepairFailReason { None = 0, StreakAlreadyExtended = 1, StreakIsNotLost = 2, InsufficientLociAmount = 3 };
enum class LoseFailReason { None = 0, StreakAlreadyExtended = 1, StreakIsNotLost = 2 };

struct StreakEvent {
    inline static constexpr Event<accounts::UserStreakEntry> ExtendSuccess{type<StreakEvent>, "ExtendSuccess"};
    inline static constexpr Event<ExtendFailReason> ExtendFail{type<StreakEvent>, "ExtendFail"};
    inline static constexpr Event<accounts::UserStreakEntry> RepairSuccess{type<StreakEvent>, "RepairSuccess"};
    inline static constexpr Event<RepairFailReason> RepairFail{type<StreakEvent>, "RepairFail"};
    inline static constexpr Event<int> LoseSuccess{type<StreakEvent>, "LoseSuccess"}; // the streak day that was lost
    inline static constexpr Event<LoseFailReason> LoseFail{type<StreakEvent>, "LoseFail"};
    // Carries no state, and the module also sends it when the date moves on, so a listener has to
    // read the controller afresh.
    inline static constexpr Event<> StateChanged{type<StreakEvent>, "StateChanged"}; // extended or lost is not what it was
    inline static constexpr Event<> Reset{type<StreakEvent>, "Reset"};
};
}
