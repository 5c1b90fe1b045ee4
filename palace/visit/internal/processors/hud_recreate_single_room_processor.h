#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// Offers to recall the room that the user stands in; the one just recalled only after a while.
class HUDRecreateSingleRoomProcessor final : public HUDProcessorBase {
    static constexpr double ProposeRecreateTimeout = 5;

    void OnEnable() override {
        EventMap->Map(*View, MindPalaceHUDView::OnRecreateSingleRoom, this,
                      [this] { Mediator->TrySwitchMode(MemoryPalaceMode::SingleRoom); });
        EventMap->Map(EngineEvent::RecreateSingleRoomAvailable, this, &HUDRecreateSingleRoomProcessor::SetRoom);
        EventMap->Map(EngineEvent::RecreateSingleRoomUnavailable, this, [this](const QString& room) {
            if (room == Switches().RoomToRecreateAlias) SetRoom({});
        });
        EventMap->Map(EngineEvent::ModeSwitchComplete, this, &HUDRecreateSingleRoomProcessor::OnModeSwitchComplete);
        EventMap->Map(HUDEvent::OnDoNotProposeRecreateSingleRoomChanged, this, [this](bool) { UpdateButton(); });
        // The visit may have begun in a room, or in its recall, before there was a HUD.
        OnModeSwitchComplete();
        if (Engine->CurrentMode() == MemoryPalaceMode::Exploration && Engine->CheckCurrentRoomCanBeRecreated())
            SetRoom(Engine->GetCurrentRoomAlias());
    }

    void OnDisable() override {
        AsyncResolver->CancelCall(sameRoomCall);
        HUDProcessorBase::OnDisable();
    }

    void SetRoom(const QString& room) {
        Mediator->SetRoomToRecreateAlias(room);
        if (!room.isEmpty() && room != lastRecreatedRoom) lastRecreatedRoom.clear();
        UpdateButton();
    }

    void OnModeSwitchComplete() {
        AsyncResolver->CancelCall(sameRoomCall);
        const auto mode = Engine->CurrentMode();
        if (mode == MemoryPalaceMode::SingleRoom)
            lastRecreatedRoom = Engine->CurrentPalaceInfo()->CurrentModeInfo.StartRoomAlias;
        else if (mode == MemoryPalaceMode::Exploration && !lastRecreatedRoom.isEmpty() &&
                 lastRecreatedRoom == Engine->GetCurrentRoomAlias())
            sameRoomCall =
                AsyncResolver->DelayedCall({this, &HUDRecreateSingleRoomProcessor::AllowSameRoomRecreation}, ProposeRecreateTimeout);
        else
            AllowSameRoomRecreation();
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
