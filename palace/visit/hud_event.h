/*
 * Defines the vocabulary in which the parts of a palace's HUD talk to each other: flags, sounds,
 * voiceovers and events. Events that start a sequence have a type of their own and carry the view
 * first, so a listener can work on it without looking it up. The remaining events announce a
 * change or make a request, and most of them carry no view.
 */
#pragma once
#include "framework/core/event.h"
#include "palace_engine/memory_palace_info.h"

namespace palace {
// A declaration is enough, as the events pass the view by pointer; this header need not pull in
// the widgets.
class MindPalaceHUDView;

// Each value is a bit of its own, so hints can be combined: both ways of opening the inventory
// together make 1 | 2 = 3. A new hint needs the next free power of two.
enum class HUDHints { None = 0, InventoryOpenedBySpot = 1, InventoryOpenedByButton = 2, DeselectSelectedItem = 4 };
enum class HUDViewFadeElements { None = 0, BlackScreen = 1, MessageCenter = 2, MessageTop = 4, TimerTop = 8, HintSwipe = 32 };
// Numbered in sequence and not as bits. HUDFlags leaves this enum out, so combining two sounds
// with | does not compile.
enum class HUDSound { WrongItem = 0, ItemSelected = 1, ItemDeselected = 2, ItemRemoved = 3, SelectMode = 4 };
enum class HUDVoiceover { TutorialRecreationInTheHall = 10, TutorialRecreationInTheRoom = 11, TutorialRecreationComplete = 12 };

// Keeps the operators below to the two flag enums; unconstrained, they would accept other enums of
// this namespace as well.
template <class E>
concept HUDFlags = std::same_as<E, HUDHints> || std::same_as<E, HUDViewFadeElements>;
template <HUDFlags E> constexpr E operator|(E a, E b) { return E(int(a) | int(b)); }
// Flags that are not in the set change nothing. For example, without(5, 4) is 5 & ~4 = 1, and
// taking 4 away again leaves 1.
template <HUDFlags E> constexpr E without(E set, E flags) { return E(int(set) & ~int(flags)); }
// One shared bit is enough: for a set of 1 and a combined flag of 3 the answer is true. Asking for
// None gives false.
template <HUDFlags E> constexpr bool hasFlag(E set, E flag) { return int(set) & int(flag); }

// Starts a sequence of the HUD, of which one runs at a time.
template <class... Ts> struct HUDSequence final : Event<MindPalaceHUDView*, Ts...> { using Event<MindPalaceHUDView*, Ts...>::Event; };

struct HUDEvent {
    using View = MindPalaceHUDView*;
    using ModeInfo = palace_engine::MemoryPalaceModeInfo;
    using ObservationSeconds = int;
    static constexpr auto owner = type<HUDEvent>;

    inline static constexpr HUDSequence<ModeInfo> OnToNonSequentialModeSwitch{owner, "OnToNonSequentialModeSwitch"};
    inline static constexpr HUDSequence<ModeInfo> OnToNonSequentialModeSwitchComplete{owner, "OnToNonSequentialModeSwitchComplete"};
    inline static constexpr HUDSequence<ModeInfo> OnToSequentialModeSwitch{owner, "OnToSequentialModeSwitch"};
    inline static constexpr HUDSequence<ModeInfo, QString> OnCompleteModeWithMessage{owner, "OnCompleteModeWithMessage"};
    inline static constexpr HUDSequence<ModeInfo, QString> OnCompleteModeWithMessageCompleted{owner, "OnCompleteModeWithMessageCompleted"};
    inline static constexpr HUDSequence<QString> OnShowCentralMessage{owner, "OnShowCentralMessage"};
    inline static constexpr HUDSequence<ObservationSeconds> OnRecreateSequentialNewRoomFlow{owner, "OnRecreateSequentialNewRoomFlow"};
    // The continuations carry the same kind of value as the flow's start, so the observation time
    // can be handed on from part to part.
    inline static constexpr HUDSequence<ObservationSeconds> OnRecreateSequentialNewRoomFlowContinuation01{
        owner, "OnRecreateSequentialNewRoomFlowContinuation01"};
    inline static constexpr HUDSequence<ObservationSeconds> OnRecreateSequentialNewRoomFlowContinuation02{
        owner, "OnRecreateSequentialNewRoomFlowContinuation02"};
    inline static constexpr HUDSequence<QString> OnRecreateSequentialFinishRoomFlow{owner, "OnRecreateSequentialFinishRoomFlow"};

    // These carry the view as well but are plain events, so code that goes by the HUDSequence type
    // does not take them for sequences.
    inline static constexpr Event<View> OnTutorialRecreationStarted{owner, "OnTutorialRecreationStarted"};
    inline static constexpr Event<View> OnTutorialRecreationFinished{owner, "OnTutorialRecreationFinished"};
    inline static constexpr Event<View> OnTutorialInventoryStarted{owner, "OnTutorialInventoryStarted"};
    inline static constexpr Event<> OnTutorialInventoryComplete{owner, "OnTutorialInventoryComplete"};
    inline static constexpr Event<> OnTutorialInventoryBroken{owner, "OnTutorialInventoryBroken"};

    inline static constexpr Event<> BreakAllWaitCommands{owner, "BreakAllWaitCommands"};
    // The bool is for the switch of the same name in HUDSwitches, as with the two events after it.
    // The other switches have no event here, so a change of theirs has to be read from the
    // switches.
    inline static constexpr Event<bool> OnDoNotProposeRoomUnlockChanged{owner, "OnDoNotProposeRoomUnlockChanged"};
    inline static constexpr Event<bool> OnDoNotProposeRecreateSingleRoomChanged{owner, "OnDoNotProposeRecreateSingleRoomChanged"};
    inline static constexpr Event<bool> OnDoNotTrackInventoryButtonChanged{owner, "OnDoNotTrackInventoryButtonChanged"};
    inline static constexpr Event<> OnInventoryPopupClosed{owner, "OnInventoryPopupClosed"};
    inline static constexpr Event<> OnItemRemoved{owner, "OnItemRemoved"};
    inline static constexpr Event<palace_engine::MemoryPalaceMode> OnTrySwitchMode{owner, "OnTrySwitchMode"};
};
}
