#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// Offers to recall the room that the user stands in; the one just recalled only after a while.
class HUDRecreateSingleRoomProcessor final : public HUDProcessorBase {
    static constexpr double ProposeRecreateTimeout = 5;

    void OnEnable() override {
        EventMap->Map(*View, MindPalaceHUDView::OnRecreateSingleRoom, this,
                      [this] { Mediator->TrySwitchMode(MemoryPalaceMode::SingleRoom); });
        EventMap->Map(EngineEvent::RecreateSingleRoomAvailable, this, &HUDRecreateSingleRoomProcessor::OnRecreateSingleRoomAllow);
        EventMap->Map(EngineEvent::RecreateSingleRoomUnavailable, this, &HUDRecreateSingleRoomProcessor::OnRecreateSingleRoomDisallow);
        EventMap->Map(EngineEvent::ModeSwitchComplete, this, &HUDRecreateSingleRoomProcessor::OnModeSwitchComplete);
        EventMap->Map(HUDEvent::OnDoNotProposeRecreateSingleRoomChanged, this, [this](bool value) {
            Log.Debug("OnDoNotProposeRecreateSingleRoomChanged: {0}", value);
            UpdateButton();
        });
        // The visit may have begun in a room, or in its recall, before there was a HUD.
        OnModeSwitchComplete();
        if (Engine->CurrentMode() == MemoryPalaceMode::Exploration && Engine->CheckCurrentRoomCanBeRecreated())
            OnRecreateSingleRoomAllow(Engine->GetCurrentRoomAlias());
    }

    void OnDisable() override {
        AsyncResolver->CancelCall(sameRoomCall);
        HUDProcessorBase::OnDisable();
    }

    void OnRecreateSingleRoomAllow(const QString& room) {
        Log.Debug("OnRecreateSingleRoomAllow");
        Mediator->SetRoomToRecreateAlias(room);
        if (Switches().DoNotProposeRecreateSingleRoom) Log.Debug("OnRecreateSingleRoomAllow: we don't propose recreate at all");
        CheckSameRoom(room);
        UpdateButton();
    }

    void CheckSameRoom(const QString& room) {
        if (lastRecreatedRoom.isEmpty()) return Log.Debug("OnRecreateSingleRoomAllow: Last recreated single room is null.");
        Log.Debug("OnRecreateSingleRoomAllow: Last recreated single room is '{0}'", Engine->GetRoomName(lastRecreatedRoom));
        if (room == lastRecreatedRoom) return Log.Debug("OnRecreateSingleRoomAllow: Same room. Nulling + Skip.");
        Log.Debug("OnRecreateSingleRoomAllow: Other room in exploration. Nulling + Propose.");
        lastRecreatedRoom.clear();
    }

    void OnRecreateSingleRoomDisallow(const QString& room) {
        if (room != Switches().RoomToRecreateAlias) return;
        Mediator->SetRoomToRecreateAlias({});
        UpdateButton();
    }

    void OnModeSwitchComplete() {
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
            sameRoomCall =
                AsyncResolver->DelayedCall({this, &HUDRecreateSingleRoomProcessor::AllowSameRoomRecreation}, ProposeRecreateTimeout);
        }
    }

    void AllowSameRoomRecreation() {
        lastRecreatedRoom.clear();
        UpdateButton();
    }

    void UpdateButton() {
        const auto& room = Switches().RoomToRecreateAlias;
        View->SetButtonRecreateSingleRoom(!Switches().DoNotProposeRecreateSingleRoom && !room.isEmpty() && room != lastRecreatedRoom &&
                                          Engine->CheckCurrentRoomCanBeRecreated());
    }

    Inject<IAsyncResolver> AsyncResolver{this};
    QString lastRecreatedRoom;
    IAsyncResolver::CallId sameRoomCall = IAsyncResolver::DefaultCallId;
};
}
