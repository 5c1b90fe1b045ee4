#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// Offers to recall the room that the user stands in; the one just recalled only after a while.
class HUDRecreateSingleRoomProcessor final : public HUDProcessorBase {
    static constexpr double ProposeRecreateTimeout = 5;

    void OnEnable() override;
    void OnDisable() override;
    void OnRecreateSingleRoomAllow(const QString& room);
    void CheckSameRoom(const QString& room);
    void OnRecreateSingleRoomDisallow(const QString& room);
    void OnModeSwitchComplete();
    void AllowSameRoomRecreation();
    void UpdateButton();

    Inject<IAsyncResolver> AsyncResolver{this};
    QString lastRecreatedRoom;
    IAsyncResolver::CallId sameRoomCall = IAsyncResolver::DefaultCallId;
};
}
