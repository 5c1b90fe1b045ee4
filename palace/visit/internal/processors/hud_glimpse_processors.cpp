/*
 * Shows passing HUD messages in answer to engine events: a refusal when an item cannot be placed,
 * and the room's title on entering it.
 */
#include "palace/visit/internal/processors/hud_glimpse_processors.h"

namespace palace {

void HUDWrongItemProcessor::OnEnable() {
    EventMap->Map(EngineEvent::WrongItemNotPlaced, this, [this](const auto&...) { View->GlimpseWrongItemMessage("Wrong item!"); });
    EventMap->Map(EngineEvent::TooBigItemNotPlaced, this, [this](const auto&...) { View->GlimpseWrongItemMessage("Item is too big!"); });
}

void HUDRoomChangeHeaderProcessor::OnEnable() {
    EventMap->Map(EngineEvent::RoomChanged, this, &HUDRoomChangeHeaderProcessor::OnRoomChanged);
    // No change of room need follow the mapping, so the room the user is already in is handled at
    // once.
    OnRoomChanged(Engine->GetCurrentRoomAlias());
}

void HUDRoomChangeHeaderProcessor::OnRoomChanged(const QString& alias) {
    const auto* room = FindRoom(alias);
    // An unknown room or one without items also takes down a title left from the room before.
    if (!room || room->Items.empty()) return View->CancelRoomTitleGlimpse();
    // Index counts from 0, so index 0 is shown as room 1.
    View->GlimpseRoomTitle(room->Title, room->Index + 1, int(room->Items.size()));
}
}
