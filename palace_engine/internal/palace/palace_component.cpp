/*
 * Prepares a palace's scene on waking and fades its music. OnAwake first gathers the components,
 * then lets the rooms define their spots, and hides the items last. Both kinds of music go through
 * PlayMusicImpl, which keeps one fade at a time.
 */
#include "palace_engine/internal/palace/palace_component.h"
#include "palace_engine/internal/items/item_spot_component.h"

namespace palace_engine {

// One that stands in an accessory goes together with it.
static void hideWhereItStands(const ItemComponent& item) {
    if (!item.HasAccessory()) return item.Node().SetActive(false);
    // Climbs to the node right below the spot that has this item as its default and hides that
    // node with all it carries; the spot itself stays active. If no such spot is found, nothing is
    // hidden.
    for (auto* node = item.Node().Parent(); node && node->Parent(); node = node->Parent())
        if (const auto* spot = node->Parent()->Get<ItemSpotComponent>(); spot && spot->DefaultItemId() == item.Id())
            return node->SetActive(false);
}

void PalaceComponent::OnAwake() {
    if (sourceBackgroundMusic) backgroundMusic = sourceBackgroundMusic->Clip();
    Rooms = componentsBelow<RoomComponent>(Node());
    Doors = componentsBelow<DoorComponent>(Node());
    Triggers = componentsBelow<DoorTriggerComponent>(Node());
    SpawnPoints = componentsBelow<SpawnPointComponent>(Node());
    Items = componentsBelow<ItemComponent>(Node());
    RoomSigns = componentsBelow<RoomSignComponent>(Node());
    for (const auto& room : Rooms) room->DefineSpots();
    for (const auto& item : Items) hideWhereItStands(*item);
}

void PalaceComponent::PlayMusicImpl(const AudioClip& clip) {
    constexpr double fadeSeconds = 0.5;
    const auto source = sourceBackgroundMusic;
    // A clip that already plays is left alone, but not during a fade: halfway from A to B the
    // source still plays A, and a request for A must stop the switch to B.
    if (!source || !source->HasNode() || (source->Clip() == clip && source->IsPlaying() && !audioFade.IsActive())) return;
    audioFade.Kill();
    // The clip changes at silence, half a second in, and is at full volume after one second.
    audioFade = Tween::Sequence(Node())
                    .Append(source->Fade(0, fadeSeconds))
                    .AppendCallback([source, clip] { source->Play(clip); })
                    .Append(source->Fade(1, fadeSeconds));
}
}
