#pragma once
#include "framework/core/event.h"
#include "palace_engine/internal/player/player_component.h"

namespace palace_engine {

struct PlayerEvent {
    inline static constexpr Event<SpawnPointData> MovedToSpawnPoint{type<PlayerEvent>, "MovedToSpawnPoint"};
};

// Holds the player, and keeps it inside the rooms that it may be in. Speeds run from 0, the least, to 1, the most.
class IPlayerController {
public:
    static constexpr double CameraRotationSpeedMin = 0.01, CameraRotationSpeedMax = 0.2, MovementSpeedMin = 1, MovementSpeedMax = 6;
    virtual ~IPlayerController() = default;
    virtual PlayerComponent* CurrentPlayerInstance() const = 0; // null without a player
    bool PlayerExists() const { return CurrentPlayerInstance(); }
    virtual void Initialize(std::shared_ptr<PlayerComponent> instance) = 0;
    virtual void Dispose() = 0;
    virtual void SetMovementEnabled(bool enabled) = 0;
    virtual void SetRotationEnabled(bool enabled) = 0;
    virtual void SetCameraRotationSpeed(double speed, double speedMin = CameraRotationSpeedMin,
                                        double speedMax = CameraRotationSpeedMax) = 0;
    virtual void SetMovementSpeed(double speed, double speedMin = MovementSpeedMin, double speedMax = MovementSpeedMax) = 0;
    virtual void SetAntiAliasingEnabled(bool enabled) = 0;
    virtual void SetPostProcessingEnabled(bool enabled) = 0;
    virtual void MovePlayerToSpawnPoint(const SpawnPointData& point) = 0;
};
}
