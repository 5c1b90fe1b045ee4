#pragma once
#include "engine/space/space_camera.h"
#include "palace_engine/internal/spawn_points/spawn_points.h"

namespace palace_engine {

// The user in a palace: a body that walks by the controls on the screen and by the keys, and an eye that turns.
class PlayerComponent final : public UpdatedComponent {
public:
    static constexpr double eyeHeight = 1.55;
    static std::shared_ptr<PlayerComponent> AddTo(SpaceNode& node); // with its body, eye and camera

    SpaceCamera& Camera() const { return *playerCamera; }
    SpaceNode& CompassParent() const { return *compassPlaceholder; }
    Signal<SpaceNode*> OnObjectHover, OnObjectHoverOut; // what the middle of the view rests on
    Quaternion GetPlayerRotation() const { return eye->Rotation(); }
    Vector3 GetPlayerPosition() const { return eye->Position(); }

    void MoveToSpawnPoint(const SpawnPointData& point);
    void SetRotationSpeed(double speed) { rotationSpeed = lastRotationSpeed = speed; }
    void SetRotationEnabled(bool on) { rotationSpeed = on ? lastRotationSpeed : 0; }
    void SetMovementSpeed(double speed) { movementSpeed = lastMovementSpeed = speed; }
    void SetMovementEnabled(bool on) { movementSpeed = on ? lastMovementSpeed : 0; }
    void SetAntiAliasing(bool on) { playerCamera->antiAliasing = on; }
    void SetPostProcessing(bool on) { playerCamera->postProcessing = on; }

private:
    void OnEnable() override;
    void Update(double seconds) override;
    void FixedUpdate(double seconds);
    void Look(double toYaw, double toPitch);

    CharacterBody* characterMovement = nullptr;
    SpaceCamera* playerCamera = nullptr;
    SpaceNode *eyeRoot = nullptr, *eye = nullptr, *compassPlaceholder = nullptr;
    NodeRef hovered;
    double yaw = 0, pitch = 0;
    double movementSpeed = 2.5, lastMovementSpeed = movementSpeed; // metres a second
    double rotationSpeed = 0.1, lastRotationSpeed = rotationSpeed; // degrees a millisecond, for a stick at its rim
    double sinceFixedStep = 0;
};
}
