/*
 * Moves a platform between two floors. Boarding, stepping off and the end of a mode switch change
 * the ride state, and the fixed step reads it to move the platform until it reaches its target.
 * With no ride under way, the same step checks whether the platform should come to the player.
 */
#include "palace_engine/internal/doors/space_palace_elevator_component.h"

namespace palace_engine {

void SpacePalaceElevatorComponent::PostConstruct() {
    followPlayerIn(Node(), {this, [this] { SetPlayerIn(true); }}, {this, [this] { SetPlayerIn(false); }});
    elevatorRigidbody.Get()->SetPosition(groundFloorPosition);
    EventMap->Map(MemoryPalaceEngineEvent::ModeSwitchComplete, this, &SpacePalaceElevatorComponent::OnModeSwitchComplete);
}

void SpacePalaceElevatorComponent::OnModeSwitchComplete() {
    const auto mode = MemoryPalaceEngine->CurrentMode();
    auto* platform = elevatorRigidbody.Get();
    if (!platform || playerIsIn || mode == MemoryPalaceMode::Exploration || mode == MemoryPalaceMode::SingleRoom) return;
    platform->SetPosition(groundFloorPosition);
    // UpEmpty would climb on from here; the other rides, without a player aboard, already aim at
    // the ground floor.
    if (ride == Ride::UpEmpty) ride = Ride::None;
}

void SpacePalaceElevatorComponent::SetPlayerIn(bool in) {
    playerIsIn = in;
    // Stepping off within the delay cancels the start, and boarding again begins the delay anew.
    StopCoroutine(startTimer);
    if (in) startTimer = StartCoroutine([this] { return StartRideLater(); });
}

Routine SpacePalaceElevatorComponent::StartRideLater() {
    co_await Seconds(movementStartDelaySeconds);
    const auto* platform = elevatorRigidbody.Get();
    if (!platform) co_return;
    ride = IsBelow(platform->Position()) ? Ride::Up : Ride::Down;
    if (audioSource) audioSource->Play();
}

// A placement may leave the player on one floor and the platform on the other, with no way to call it.
void SpacePalaceElevatorComponent::ComeToPlayer(const SpaceNode& platform) {
    if (playerIsIn || !MemoryPalaceEngine->PlayerExists()) return;
    // Compares the feet, not the eyes, with the floors.
    const bool playerIsBelow = IsBelow(MemoryPalaceEngine->GetPlayerPosition() - Vector3{0, PlayerComponent::eyeHeight, 0});
    // Up would turn back with nobody aboard, so the empty climb has its own state.
    if (playerIsBelow != IsBelow(platform.Position())) ride = playerIsBelow ? Ride::Down : Ride::UpEmpty;
}

void SpacePalaceElevatorComponent::FixedUpdate(double seconds) {
    auto* platform = elevatorRigidbody.Get();
    if (!platform) return;
    if (ride == Ride::None) return ComeToPlayer(*platform);
    const bool rises = ride == Ride::UpEmpty || (ride == Ride::Up && playerIsIn);
    const auto target = rises ? secondFloorPosition : groundFloorPosition, way = target - platform->Position();
    // The last step is shorter: a full one would swing around the floor for ever.
    const bool arrives = way.Length() <= std::max(MaximumDeviation, movementSpeed * seconds);
    // At speed 2 and steps of 0.02 s it moves 0.04 at a time and lands exactly on the target once
    // 0.04 or less is left.
    platform->SetPosition(arrives ? target : platform->Position() + way.Normalized() * (movementSpeed * seconds));
    if (arrives) ride = Ride::None;
}
}
