#pragma once
#include "engine/scene/routine.h"
#include "palace_engine/internal/rooms/spots_tree.h"
#include "palace_engine/internal/scene/text_label.h"

namespace palace_engine {

// Stands on the room's trigger.
class RoomComponent final : public SpaceBehaviour {
public:
    RoomId roomId{};
    QString alias, roomName;
    bool isUnlockedByDefault = false, instantiateItemsAnyway = false;
    palace_engine::SpotsTree SpotsTree;
    Vector3 CenterPosition;
    Signal<RoomId> OnEnter, OnExit;

    void DefineSpots();
    bool IsUnlocked() const { return unlocked || unlockedByDefaultOverload.value_or(isUnlockedByDefault); }
    void SetUnlocked(bool on) { unlocked = on; }
    void SetUnlockedByDefaultOverload(bool on) { unlockedByDefaultOverload = on; }
    QString ToString() const;

private:
    void OnAwake() override;
    std::optional<bool> unlockedByDefaultOverload;
    bool unlocked = false;
};

// A room with this can be recalled.
struct RoomRecreationModeInfoComponent final : SpaceBehaviour {
    int sequentialModeObservationTime = 3; // seconds
};

class RoomSignComponent final : public SpaceBehaviour {
public:
    std::shared_ptr<TextLabel> textElement;
    bool isVertical = false;
    RoomId room{};
    void SetText(const QString& text);
};

// Light is baked into the models: this dims them, down to `dark` times their brightness.
class Light final : public SpaceBehaviour {
public:
    double dark = 0;
    std::vector<NodeRef> models;
    double Intensity() const { return intensity; }
    void SetIntensity(double to);

private:
    double intensity = 1;
};

// Switches objects and lights on while the player is in the trigger of its node.
class RoomContentActivator final : public SpaceBehaviour {
public:
    double deactivationDelay = 0.1, lightFadeDuration = 0.25;
    std::vector<NodeRef> objects;
    Components<Light> lights;
    bool invertActivation = false;

private:
    void OnAwake() override;
    void OnDisable() override { StopFades(); }
    Routine UpdateActivityLater();
    void UpdateActivity();
    void StopFades();
    std::vector<double> lightIntensities;
    std::vector<Tween> fades;
    int counter = 0;
};
}
