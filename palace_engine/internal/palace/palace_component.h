/*
 * Ties a palace's scene to the controllers that run the visit. The public lists are filled on
 * waking, so they are to be read only after that. Custom and background music share one fade, and
 * a later request replaces one still under way.
 */
#pragma once
#include "engine/sound/audio_source.h"
#include "palace_engine/internal/doors/door_components.h"
#include "palace_engine/internal/items/item_component.h"
#include "palace_engine/internal/player/player_component.h"
#include "palace_engine/memory_palace_info.h"

namespace palace_engine {

// The top of a palace's scene. When it wakes it gathers what stands below it, and hides the items.
class PalaceComponent final : public SpaceBehaviour {
public:
    // Applied after the speed is placed in its range: 0.5 between 1 and 6 gives 3.5, and a
    // multiplier of 2 makes that 7.
    double MovementSpeedMultiplier = 1;
    SpotMarkerTemplates ItemSpotMarkersOverload;
    std::shared_ptr<AudioSource> sourceBackgroundMusic;
    std::optional<AudioMixerGroup> MixerMusic, MixerSound;

    Components<RoomComponent> Rooms;
    Components<DoorComponent> Doors;
    Components<DoorTriggerComponent> Triggers;
    Components<SpawnPointComponent> SpawnPoints;
    Components<ItemComponent> Items;
    Components<RoomSignComponent> RoomSigns;

    const std::shared_ptr<PlayerComponent>& Player() const { return player; }
    void SetPlayer(std::shared_ptr<PlayerComponent> to) { player = std::move(to); }
    void PlayCustomMusic(const AudioClip& clip) { PlayMusicImpl(clip); }
    void PlayBackgroundMusic() { PlayMusicImpl(backgroundMusic); }

private:
    void PlayMusicImpl(const AudioClip& clip); // fades over to it
    void OnAwake() override;
    void OnDisable() override { audioFade.Kill(); }
    std::shared_ptr<PlayerComponent> player;
    // Kept from waking on, because custom music takes the source over and the palace's own clip
    // must be found again.
    AudioClip backgroundMusic;
    Tween audioFade;
};
}
