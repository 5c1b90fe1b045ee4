/*
 * Ties the trigger the player steps on to the platform it drives. The platform and its ground
 * floor position must be set before PostConstruct, which already moves it there. Fixed steps run
 * only while the view is enabled, and a ride keeps its state in between.
 */
#pragma once
#include "engine/scene/stage.h"
#include "engine/sound/audio_source.h"
#include "engine_layer/view.h"
#include "palace_engine/internal/player/player_component.h"
#include "palace_engine/memory_palace_engine.h"

namespace palace_engine {

// A platform between two floors; this stands on its trigger. A ride up turns back when the player steps off.
class SpacePalaceElevatorComponent final : public TorvikView {
public:
    NodeRef elevatorRigidbody;
    std::shared_ptr<AudioSource> audioSource;
    Vector3 groundFloorPosition, secondFloorPosition;
    double movementStartDelaySeconds = 0, movementSpeed = 0;

private:
    // Least distance that counts as arrived, for steps shorter than this.
    static constexpr double MaximumDeviation = 0.01;
    enum class Ride { None, Up, Down, UpEmpty };

    void PostConstruct() override;
    void OnViewEnable() override { steps.Add(Stage::Now().OnFixedUpdate, {this, &SpacePalaceElevatorComponent::FixedUpdate}); }
    void OnViewDisable() override { steps.RemoveAll(); }
    void OnModeSwitchComplete();
    void SetPlayerIn(bool in);
    Routine StartRideLater();
    // Only height counts, and a tie is below: with floors at 0 and 4, 2 is below and 2.1 is not.
    bool IsBelow(Vector3 point) const { return std::abs(point.y - groundFloorPosition.y) <= std::abs(point.y - secondFloorPosition.y); }
    void ComeToPlayer(const SpaceNode& platform);
    void FixedUpdate(double seconds);

    Inject<IEventMap> EventMap{this};
    Inject<IMemoryPalaceEngine> MemoryPalaceEngine{this};
    Routines::Id startTimer = 0;
    SignalBindings steps;
    Ride ride = Ride::None;
    bool playerIsIn = false;
};
}
