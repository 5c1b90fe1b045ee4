/*
 * Decides when the HUD offers to recall the room the user stands in. Engine events put the room's
 * alias into the shared HUD switches or take it out, mode switches remember in lastRecreatedRoom
 * which room was just recalled, and UpdateButton works out the button from both. After a return to
 * that same room a delayed call lifts the block; OnDisable and the next mode switch cancel it.
 */
#include "palace/visit/internal/processors/hud_recreate_single_room_processor.h"

namespace palace {

void HUDRecreateSingleRoomProcessor::OnEnable() {
    EventMap->Map(*View, MindPalaceHUDView::OnRecreateSingleRoom, this, [this] { Mediator->TrySwitchMode(MemoryPalaceMode::SingleRoom); });
    EventMap->Map(EngineEvent::RecreateSingleRoomAvailable, this, &HUDRecreateSingleRoomProcessor::OnRecreateSingleRoomAllow);
    EventMap->Map(EngineEvent::RecreateSingleRoomUnavailable, this, &HUDRecreateSingleRoomProcessor::OnRecreateSingleRoomDisallow);
    EventMap->Map(EngineEvent::ModeSwitchComplete, this, &HUDRecreateSingleRoomProcessor::OnModeSwitchComplete);
    EventMap->Map(HUDEvent::OnDoNotProposeRecreateSingleRoomChanged, this, [this](bool value) {
        Log.Debug("OnDoNotProposeRecreateSingleRoomChanged: {0}", value);
        UpdateButton();
    });
    // The visit may have begun in a room, or in its recall, before there was a HUD.
    OnModeSwitchComplete();
    // Asks for the present state, since an Available event sent before the mapping above would
    // have been missed.
    if (Engine->CurrentMode() == MemoryPalaceMode::Exploration && Engine->CheckCurrentRoomCanBeRecreated())
        OnRecreateSingleRoomAllow(Engine->GetCurrentRoomAlias());
}

void HUDRecreateSingleRoomProcessor::OnDisable() {
    AsyncResolver->CancelCall(sameRoomCall);
    HUDProcessorBase::OnDisable();
}

void HUDRecreateSingleRoomProcessor::OnRecreateSingleRoomAllow(const QString& room) {
    Log.Debug("OnRecreateSingleRoomAllow");
    // Stored even while proposals are off, so that UpdateButton can show the button later without
    // a new event.
    Mediator->SetRoomToRecreateAlias(room);
    if (Switches().DoNotProposeRecreateSingleRoom) Log.Debug("OnRecreateSingleRoomAllow: we don't propose recreate at all");
    CheckSameRoom(room);
    UpdateButton();
}

// Must run before UpdateButton, which compares with lastRecreatedRoom. After a recall of A,
// entering B in exploration forgets A, so a walk back to A offers it at once, without the delay.
void HUDRecreateSingleRoomProcessor::CheckSameRoom(const QString& room) {
    if (lastRecreatedRoom.isEmpty()) return Log.Debug("OnRecreateSingleRoomAllow: Last recreated single room is null.");
    Log.Debug("OnRecreateSingleRoomAllow: Last recreated single room is '{0}'", Engine->GetRoomName(lastRecreatedRoom));
    if (room == lastRecreatedRoom) return Log.Debug("OnRecreateSingleRoomAllow: Same room. Nulling + Skip.");
    if (Engine->CurrentMode() != MemoryPalaceMode::Exploration) return;
    Log.Debug("OnRecreateSingleRoomAllow: Other room in exploration. Nulling + Propose.");
    lastRecreatedRoom.clear();
}

void HUDRecreateSingleRoomProcessor::OnRecreateSingleRoomDisallow(const QString& room) {
    // Leaving A after entering B must not withdraw the offer for B.
    if (room != Switches().RoomToRecreateAlias) return;
    Mediator->SetRoomToRecreateAlias({});
    UpdateButton();
}

void HUDRecreateSingleRoomProcessor::OnModeSwitchComplete() {
    // A delay left from an earlier return would otherwise clear the mark of a newer recall.
    AsyncResolver->CancelCall(sameRoomCall);
    const auto mode = Engine->CurrentMode();
    Log.Debug("OnModeSwitchComplete: {0}", mode);
    if (mode == MemoryPalaceMode::SingleRoom) {
        lastRecreatedRoom = Engine->CurrentPalaceInfo()->CurrentModeInfo.StartRoomAlias;
        Log.Debug("OnModeSwitchComplete: Setting: '{0}'", Engine->GetRoomName(lastRecreatedRoom));
    } else if (mode != MemoryPalaceMode::Exploration) {
        Log.Debug("OnModeSwitchComplete: Nulling.");
        AllowSameRoomRecreation();
    } else if (lastRecreatedRoom.isEmpty()) {
        Log.Debug("OnModeSwitchComplete: Same room. Last recreated single room is null. No action required.");
        UpdateButton();
    } else if (lastRecreatedRoom != Engine->GetCurrentRoomAlias()) {
        Log.Debug("OnModeSwitchComplete: Other room. Nulling.");
        AllowSameRoomRecreation();
    } else {
        Log.Debug("OnModeSwitchComplete: Same room. Delaying room recreation allowance.");
        sameRoomCall = AsyncResolver->DelayedCall({this, &HUDRecreateSingleRoomProcessor::AllowSameRoomRecreation}, ProposeRecreateTimeout);
    }
}

void HUDRecreateSingleRoomProcessor::AllowSameRoomRecreation() {
    lastRecreatedRoom.clear();
    UpdateButton();
}

void HUDRecreateSingleRoomProcessor::UpdateButton() {
    const auto& room = Switches().RoomToRecreateAlias;
    // With 'A' offered and lastRecreatedRoom 'A' the button stays hidden; once the mark is
    // cleared, 'A' differs from the empty string and the engine's check decides.
    View->SetButtonRecreateSingleRoom(!Switches().DoNotProposeRecreateSingleRoom && !room.isEmpty() && room != lastRecreatedRoom &&
                                      Engine->CheckCurrentRoomCanBeRecreated());
}
}
