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
    static constexpr double MaximumDeviation = 0.01;
    enum class Ride { None, Up, Down, UpEmpty };

    void PostConstruct() override {
        followPlayerIn(Node(), {this, [this] { SetPlayerIn(true); }}, {this, [this] { SetPlayerIn(false); }});
        elevatorRigidbody.Get()->SetPosition(groundFloorPosition);
        EventMap->Map(MemoryPalaceEngineEvent::ModeSwitchComplete, this, &SpacePalaceElevatorComponent::OnModeSwitchComplete);
    }

    void OnViewEnable() override { steps.Add(Stage::Now().OnFixedUpdate, {this, &SpacePalaceElevatorComponent::FixedUpdate}); }
    void OnViewDisable() override { steps.RemoveAll(); }

    void OnModeSwitchComplete() {
        const auto mode = MemoryPalaceEngine->CurrentMode();
        auto* platform = elevatorRigidbody.Get();
        if (!platform || mode == MemoryPalaceMode::Exploration || mode == MemoryPalaceMode::SingleRoom) return;
        platform->SetPosition(groundFloorPosition);
        if (ride == Ride::UpEmpty) ride = Ride::None;
    }

    void SetPlayerIn(bool in) {
        playerIsIn = in;
        StopCoroutine(startTimer);
        if (in) startTimer = StartCoroutine([this] { return StartRideLater(); });
    }

    Routine StartRideLater() {
        co_await Seconds(movementStartDelaySeconds);
        const auto* platform = elevatorRigidbody.Get();
        if (!platform) co_return;
        ride = IsBelow(platform->Position()) ? Ride::Up : Ride::Down;
        if (audioSource) audioSource->Play();
    }

    bool IsBelow(Vector3 point) const { return std::abs(point.y - groundFloorPosition.y) <= std::abs(point.y - secondFloorPosition.y); }

    // A placement may leave the player on one floor and the platform on the other, with no way to call it.
    void ComeToPlayer(const SpaceNode& platform) {
        if (playerIsIn || !MemoryPalaceEngine->PlayerExists()) return;
        const bool playerIsBelow = IsBelow(MemoryPalaceEngine->GetPlayerPosition() - Vector3{0, PlayerComponent::eyeHeight, 0});
        if (playerIsBelow != IsBelow(platform.Position())) ride = playerIsBelow ? Ride::Down : Ride::UpEmpty;
    }

    void FixedUpdate(double seconds) {
        auto* platform = elevatorRigidbody.Get();
        if (!platform) return;
        if (ride == Ride::None) return ComeToPlayer(*platform);
        const bool rises = ride == Ride::UpEmpty || (ride == Ride::Up && playerIsIn);
        const auto target = rises ? secondFloorPosition : groundFloorPosition, way = target - platform->Position();
        // The last step is shorter: a full one would swing around the floor for ever.
        const bool arrives = way.Length() <= std::max(MaximumDeviation, movementSpeed * seconds);
        platform->SetPosition(arrives ? target : platform->Position() + way.Normalized() * (movementSpeed * seconds));
        if (arrives) ride = Ride::None;
    }

    Inject<IEventMap> EventMap{this};
    Inject<IMemoryPalaceEngine> MemoryPalaceEngine{this};
    Routines::Id startTimer = 0;
    SignalBindings steps;
    Ride ride = Ride::None;
    bool playerIsIn = false;
};
}
