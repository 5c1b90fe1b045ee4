#pragma once
#include <optional>
#include "engine/space/space_node.h"
#include "framework/core/listeners.h"

class CharacterBody;
class Physics;
struct PointerEvent;

using LayerMask = std::uint32_t; // a bit for each layer
inline constexpr LayerMask allLayers = ~0u;
constexpr LayerMask maskOf(int layer) { return 1u << layer; }

// A shape that rays meet and bodies walk against; or, as a trigger, into. It counts while its node is active.
class Collider final : public SpaceBehaviour {
public:
    struct Box {
        Vector3 center, size;
    };

    Collider();
    ~Collider() override;
    int layer = 0;
    bool isTrigger = false;
    bool moves = false; // otherwise it stays where its node stood when that became active

    void SetBox(Box to);
    void SetMesh(std::shared_ptr<const Mesh> to);
    const std::optional<Box>& GetBox() const { return box; }
    void SetEnabled(bool on);

    Signal<CharacterBody*> OnTriggerEnter, OnTriggerExit;
    Signal<PointerEvent> OnPointer;

private:
    friend class Physics;
    struct Placed;
    void OnEnable() override { Place(); }
    void OnDisable() override;
    void Place();
    void Follow();

    std::optional<Box> box;
    std::shared_ptr<const Mesh> mesh;
    std::unique_ptr<Placed> placed;
    bool on = true;
};

// An upright body with its feet at its node. It slides along what is in its way, takes low steps, falls, rides on what
// rises or sinks under it, and is all that sets off triggers.
class CharacterBody final : public SpaceBehaviour {
public:
    double radius = 0.3, height = 1.75, stepHeight = 0.2;
    LayerMask stoppedBy = allLayers;
    QString tag;
    Vector3 velocity; // along the ground

    void SetPosition(Vector3 to);                 // through anything; the triggers hear of it in the next step
    Vector3 LastMove() const { return lastMove; } // in the last fixed step

private:
    friend class Physics;
    void OnEnable() override;
    std::vector<std::weak_ptr<Collider>> inside;
    Vector3 lastMove;
    double fallingSpeed = 0;
};

struct RayHit {
    Collider* collider;
    double distance;
};

// The colliders and bodies of the space.
class Physics final : public SpaceBehaviour {
public:
    Physics();
    ~Physics() override;
    static Physics* Now(); // null without a space

    enum class Triggers { Hit, Ignore };
    // Nearest first, each collider once. One around the ray's origin is not met.
    std::vector<RayHit> RaycastAll(const Ray& ray, double reach, LayerMask layers = allLayers, Triggers triggers = Triggers::Hit);
    std::optional<RayHit> Raycast(const Ray& ray, double reach, LayerMask layers = allLayers, Triggers triggers = Triggers::Hit);

private:
    friend class CharacterBody;
    friend class Collider;
    struct World;
    void OnEnable() override;
    void OnDisable() override { bindings.RemoveAll(); }
    void Step(double seconds);
    void FollowNodes();
    void Move(CharacterBody& body, double seconds);
    void TellTriggers(CharacterBody& body);

    std::shared_ptr<World> world;
    std::vector<std::weak_ptr<CharacterBody>> bodies;
    SignalBindings bindings;
};
