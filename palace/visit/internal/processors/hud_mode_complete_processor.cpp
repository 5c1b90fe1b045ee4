/*
 * Turns the engine's completion events into messages and HUD commands. A finished room in the
 * middle of a longer recall gets a short cheer, while the end of a recall goes through
 * CompleteModeWithMessage, which also hands over the settings for exploration. Finishing a
 * creation is just announced and proposes no change of mode.
 */
#include "palace/visit/internal/processors/hud_mode_complete_processor.h"

namespace palace {

void HUDModeCompleteProcessor::OnEnable() {
    EventMap->Map(EngineEvent::RecreateSingleRoomComplete, this, &HUDModeCompleteProcessor::CompleteRoom);
    EventMap->Map(EngineEvent::RecreateSequentialActiveRoomComplete, this, [this](const QString& room, bool isLast) {
        // The last room is passed over, since the message for the whole recall belongs to
        // RecreateSequentialComplete; two messages would otherwise compete.
        if (!isLast)
            Mediator->DispatchHUDEvent(HUDEvent::OnRecreateSequentialFinishRoomFlow, &*View,
                                       Engine->GetRoomName(room) + " is done!\nNice!");
    });
    EventMap->Map(EngineEvent::RecreateSequentialComplete, this, [this](const QStringList& rooms) {
        // A sequence of one room is worded like a single room recall, by its name; with 3 rooms
        // the text speaks of the whole palace.
        rooms.size() == 1 ? CompleteRoom(rooms.first())
                          : CompleteModeWithMessage("You've recreated the palace room by room!\nCongratulations!");
    });
    EventMap->Map(EngineEvent::RecreateEntirePalaceRoomComplete, this, [this](const QString& room, bool isLast) {
        if (!isLast) Say(Engine->GetRoomName(room) + " is done!\nKeep it up!");
    });
    EventMap->Map(EngineEvent::RecreateEntirePalaceComplete, this,
                  [this] { CompleteModeWithMessage("You've recreated the palace!\nCongratulations!"); });
    EventMap->Map(EngineEvent::RecreateCreationComplete, this, [this] { Say("What a palace you've just created!\nIncredible!"); });
}

void HUDModeCompleteProcessor::CompleteRoom(const QString& room) {
    CompleteModeWithMessage("You've recreated " + Engine->GetRoomName(room) + "!\nCongratulations!");
}

void HUDModeCompleteProcessor::CompleteModeWithMessage(const QString& text) {
    // The command gets the mode to go to along with the text, so the switch can follow the message
    // without another lookup.
    Mediator->DispatchHUDEvent(HUDEvent::OnCompleteModeWithMessage, &*View, Mediator->GetDefaultModeInfo(MemoryPalaceMode::Exploration),
                               text);
}
}
