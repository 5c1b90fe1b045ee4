#pragma once
#include "framework/core/event_map.h"
#include "palace/visit/hud_event.h"
#include "records/steps/palace_step.h"

namespace palace {
using palace_engine::MemoryPalaceMode;
using palace_engine::MemoryPalaceModeInfo;

// Through these the HUD's processors and sequences work together.
struct HUDSwitches {
    using Switch = bool HUDSwitches::*;

    bool DoNotProposeRecreateSingleRoom = false, DoNotProposeRoomUnlock = false;
    bool DoNotTrackInventoryButton = false, DoNotTrackSpotClick = false, ShowCorrectItemInInventory = false;
    bool DoNotShowModeButtonLocal = false, DoNotShowModeButtonGlobal = false; // for a moment; for the visit
    bool DoNotShowHeartsInRecreation = false, DoNotDeductHearts = false, LetEnterRecreateWithNoHearts = false;
    bool OwesRewardCard = false; // it opens once the message about the recall has gone
    palace::HUDHints HUDHints{};
    QString RoomToRecreateAlias;

    bool DoNotShowModeButton() const { return DoNotShowModeButtonLocal || DoNotShowModeButtonGlobal; }
};

// The HUD of a palace, bound for as long as it is up.
class IHUDMediatorBehaviour {
public:
    virtual ~IHUDMediatorBehaviour() = default;
    virtual const HUDSwitches& Switches() const = 0;
    virtual void Set(HUDSwitches::Switch which, bool value) = 0; // those with a HUDEvent announce a change
    virtual void SetHUDHints(HUDHints hints) = 0;
    virtual void SetRoomToRecreateAlias(const QString& alias) = 0;

    virtual const records::LessonStepDataMemoryPalace* MemoryPalaceStepData() const = 0; // null outside a lesson
    bool IsMemoryPalaceLessonStep() const { return MemoryPalaceStepData(); }
    bool IsStepMode(records::MemoryPalaceStepMode mode) const { return MemoryPalaceStepData() && MemoryPalaceStepData()->Mode == mode; }
    virtual bool IsTutorialStep() const = 0;

    virtual MemoryPalaceModeInfo GetDefaultModeInfo(MemoryPalaceMode mode) const = 0;
    // A recall wants a heart, and leaving one the user's yes.
    virtual void TrySwitchMode(const MemoryPalaceModeInfo& modeInfo) = 0;
    void TrySwitchMode(MemoryPalaceMode mode) { TrySwitchMode(GetDefaultModeInfo(mode)); }
    virtual void SwitchMode(MemoryPalaceMode mode) = 0; // asks for neither
    virtual void OnMenu() = 0;
    virtual void OnModeSelect() = 0;

    // Ends the running sequence, and starts this one.
    template <class... Ts> void DispatchHUDEvent(const Event<Ts...>& event, const std::type_identity_t<Ts>&... values) {
        BreakHUDSequences();
        Events().Dispatch(event, values...);
    }

protected:
    virtual void BreakHUDSequences() = 0;
    virtual IEventMap& Events() = 0;
};
}
