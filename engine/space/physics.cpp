/*
 * Answers raycasts and moves character bodies by asking Bullet's collision world; no rigid bodies
 * are simulated. A Collider that is enabled on an active node owns a Placed, which enters the
 * shared World when built and leaves it when destroyed. Before a raycast or a step, FollowNodes
 * brings moving colliders to their nodes' places, or the queries would meet them where they were.
 * A fixed step then moves each active body, first sideways and then onto the ground, and tells
 * triggers who came and went.
 */
#include "engine/space/physics.h"
#include <btBulletCollisionCommon.h>
#include <algorithm>
#include "engine/scene/stage.h"
#include "engine/space/space.h"

namespace {
btVector3 toBullet(Vector3 v) { return {btScalar(v.x), btScalar(v.y), btScalar(v.z)}; }

// Carries no scale, so shapes must have the node's scale built in.
btTransform bulletPlace(Vector3 at, Quaternion q = {}) {
    return btTransform({btScalar(q.x), btScalar(q.y), btScalar(q.z), btScalar(q.w)}, toBullet(at));
}

Collider& colliderOf(const btCollisionObject* object) { return *static_cast<Collider*>(object->getUserPointer()); }

// One of Bullet's queries that asks only the wanted colliders.
template <class Query> struct Among : Query {
    using Query::Query;
    // Takes the place of Bullet's own filter groups. It reads the collider from the object's user
    // pointer, so each object in the world needs one.
    bool needsCollision(btBroadphaseProxy* proxy) const override {
        const auto& collider = colliderOf(static_cast<btCollisionObject*>(proxy->m_clientObject));
        return (layers & maskOf(collider.layer)) && (collider.isTrigger ? triggers : solids);
    }
    LayerMask layers = allLayers;
    bool solids = true, triggers = false;
};

struct Overlaps : btCollisionWorld::ContactResultCallback {
    btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper* a, int, int, const btCollisionObjectWrapper* b, int,
                             int) override {
        // Bullet may pass the two in either order; the probe has no user pointer, so the one that
        // has it is the collider.
        const auto* other = (a->getCollisionObject()->getUserPointer() ? a : b)->getCollisionObject();
        // Bullet also reports points that are merely near, with a distance above 0, and several
        // points for one pair.
        if (point.getDistance() <= 0 && std::ranges::count(found, &colliderOf(other)) == 0) found.push_back(&colliderOf(other));
        return 0;
    }
    std::vector<Collider*> found;
};

bool isInsideBox(const Collider& collider, Vector3 point) {
    if (!collider.GetBox()) return false;
    const auto& node = collider.Node();
    // Turned into the box's own axes, where three comparisons are enough. The scale stays in the
    // half size: a size of 2 at scale 3 reaches 3 to each side.
    const auto local = node.Rotation().Inverse() * (point - node.ToWorld(collider.GetBox()->center));
    const auto half = collider.GetBox()->size * node.Scale() * 0.5;
    return std::abs(local.x) < std::abs(half.x) && std::abs(local.y) < std::abs(half.y) && std::abs(local.z) < std::abs(half.z);
}
}

struct Physics::World {
    struct Stop {
        double distance;
        Vector3 normal;
    };

    // Where the shape, moved along the way, first meets something solid.
    std::optional<Stop> Sweep(const btConvexShape& shape, Vector3 from, Vector3 way, LayerMask layers) const {
        Among<btCollisionWorld::ClosestConvexResultCallback> query(toBullet(from), toBullet(from + way));
        query.layers = layers;
        bullet.convexSweepTest(&shape, bulletPlace(from), bulletPlace(from + way), query);
        if (!query.hasHit()) return {};
        const auto& normal = query.m_hitNormalWorld;
        // The fraction is the part of the way covered before the hit: 0.25 of 2 m is 0.5 m.
        return Stop{way.Length() * query.m_closestHitFraction, {normal.x(), normal.y(), normal.z()}};
    }

    static btDefaultCollisionConstructionInfo SmallPools() {
        btDefaultCollisionConstructionInfo info;
        // Bullet reserves these pools in full when the configuration is built, and contacts arise
        // here only during a contactTest, so the pools stay small.
        info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = 16;
        return info;
    }

    // The order of these members matters: `bullet` points to those above it, so it must be built
    // after them and destroyed before them.
    btDefaultCollisionConfiguration configuration{SmallPools()};
    btCollisionDispatcher dispatcher{&configuration};
    btNullPairCache noPairs; // colliders never meet each other
    btDbvtBroadphase broadphase{&noPairs};
    btCollisionWorld bullet{&dispatcher, &broadphase, &configuration};
    std::vector<Collider*> moving;
};

// A collider while it is in the world.
struct Collider::Placed {
    Placed(Collider& c, std::shared_ptr<Physics::World> w) : collider(c), world(std::move(w)), scale(c.Node().Scale()) {
        if (c.box) {
            constexpr btScalar thinnest = 0.001f;
            // A negative scale would give negative halves, and a flat box none at all: a height of
            // 0 becomes 2 mm.
            auto half = toBullet(c.box->size * scale * 0.5).absolute();
            half.setMax({thinnest, thinnest, thinnest});
            shape = std::make_unique<btBoxShape>(half);
        } else {
            auto corner = [&](std::size_t i) {
                const auto& at = c.mesh->vertices[c.mesh->indices[i]].position;
                return toBullet(Vector3{at[0], at[1], at[2]} * scale);
            };
            // One or two indices left over at the end make no triangle and are skipped.
            for (std::size_t i = 0; i + 2 < c.mesh->indices.size(); i += 3) triangles.addTriangle(corner(i), corner(i + 1), corner(i + 2));
            shape = std::make_unique<btBvhTriangleMeshShape>(&triangles, true);
        }
        object.setCollisionShape(shape.get());
        object.setUserPointer(&c);
        // Shape and place are set before the object is added, because adding works out its bounds
        // from them.
        object.setWorldTransform(NodePlace());
        world->bullet.addCollisionObject(&object);
        if (c.moves) world->moving.push_back(&c);
    }

    ~Placed() {
        world->bullet.removeCollisionObject(&object);
        std::erase(world->moving, &collider);
    }

    btTransform NodePlace() const {
        return bulletPlace(collider.Node().ToWorld(collider.box ? collider.box->center : Vector3()), collider.Node().Rotation());
    }

    Collider& collider;
    // Shared, so that a collider that outlives Physics can still take itself out of the world.
    std::shared_ptr<Physics::World> world;
    Vector3 scale;
    // The mesh shape reads these triangles in place, and the object points to the shape, so the
    // three are declared in this order and destroyed in reverse.
    btTriangleMesh triangles;
    std::unique_ptr<btCollisionShape> shape;
    btCollisionObject object;
};

Collider::Collider() = default;

Collider::~Collider() = default;

void Collider::SetBox(Box to) {
    box = to;
    mesh = nullptr;
    Place();
}

void Collider::SetMesh(std::shared_ptr<const Mesh> to) {
    box.reset();
    mesh = std::move(to);
    Place();
}

void Collider::SetEnabled(bool enabled) {
    if (std::exchange(on, enabled) != enabled) Place();
}

void Collider::OnDisable() { placed = nullptr; }

void Collider::Place() {
    // The old one must go first. Were it replaced only by the assignment below, its destructor
    // would run after the new one had joined `moving`, and would erase that entry too.
    placed = nullptr;
    const bool hasShape = box || (mesh && mesh->indices.size() >= 3);
    // Needs a current space with Physics once the node is active.
    if (on && hasShape && HasNode() && Node().IsActive()) placed = std::make_unique<Placed>(*this, Physics::Now()->world);
}

void Collider::Follow() {
    // The scale is built into the shape, so a new scale needs a new Placed; a move or a turn only
    // needs a new transform.
    if (Node().Scale() != placed->scale) return Place();
    const auto place = placed->NodePlace();
    if (place == placed->object.getWorldTransform()) return;
    placed->object.setWorldTransform(place);
    // Without this the broadphase would keep the old bounds, and queries would miss the collider
    // at its new place.
    placed->world->bullet.updateSingleAabb(&placed->object);
}

void CharacterBody::OnEnable() {
    auto& bodies = Physics::Now()->bodies;
    // Drops bodies that are gone and this one's earlier entry, so that enabling it again does not
    // move it twice a step.
    std::erase_if(bodies, [&](auto& other) { return other.expired() || other.lock().get() == this; });
    bodies.push_back(std::static_pointer_cast<CharacterBody>(shared_from_this()));
}

void CharacterBody::SetPosition(Vector3 to) {
    Node().SetPosition(to);
    // Being put somewhere is not a move, and a fall starts afresh from there.
    lastMove = {};
    fallingSpeed = 0;
}

Physics::Physics() : world(std::make_shared<World>()) {}

Physics::~Physics() = default;

Physics* Physics::Now() { return Space::Now() ? Space::Now()->Node().Get<Physics>() : nullptr; }

void Physics::OnEnable() { bindings.Add(Stage::Now().OnFixedUpdate, {this, &Physics::Step}); }

void Physics::FollowNodes() {
    // A copy, because Follow may rebuild a collider, which takes it out of `moving` and adds it
    // again.
    for (auto* collider : std::vector(world->moving)) collider->Follow();
}

std::vector<RayHit> Physics::RaycastAll(const Ray& ray, double reach, LayerMask layers, Triggers triggers) {
    FollowNodes();
    // The direction should have length 1, or `reach` and the distances are not in metres.
    const auto from = toBullet(ray.origin), to = toBullet(ray.origin + ray.direction * reach);
    Among<btCollisionWorld::AllHitsRayResultCallback> query(from, to);
    query.layers = layers;
    query.triggers = triggers == Triggers::Hit;
    world->bullet.rayTest(from, to, query);

    std::vector<RayHit> all, firsts;
    for (int i = 0; i < query.m_collisionObjects.size(); ++i)
        all.push_back({&colliderOf(query.m_collisionObjects[i]), query.m_hitFractions[i] * reach});
    // Sorted first, so that the hit kept for each collider is its nearest; a mesh may be hit in
    // several triangles. A box that the ray starts in does not count.
    std::ranges::sort(all, {}, &RayHit::distance);
    for (const auto& hit : all)
        if (std::ranges::count(firsts, hit.collider, &RayHit::collider) == 0 && !isInsideBox(*hit.collider, ray.origin))
            firsts.push_back(hit);
    return firsts;
}

std::optional<RayHit> Physics::Raycast(const Ray& ray, double reach, LayerMask layers, Triggers triggers) {
    const auto all = RaycastAll(ray, reach, layers, triggers);
    return all.empty() ? std::nullopt : std::optional(all.front());
}

void Physics::Step(double seconds) {
    FollowNodes();
    // A copy, because a trigger's listener may enable bodies and so change the list. The lock
    // keeps the body alive through its turn.
    for (auto& weak : std::vector(bodies)) {
        const auto body = weak.lock();
        if (!body || !body->HasNode() || !body->Node().IsActive()) continue;
        Move(*body, seconds);
        TellTriggers(*body);
    }
}

// The trunk floats a step above the feet and slides along walls; a small ball finds the ground under it.
void Physics::Move(CharacterBody& body, double seconds) {
    constexpr double skin = 0.01, gravity = 9.81, fastestFall = 20, unevenness = 0.002;
    const auto start = body.Node().Position();
    auto feet = start;

    const double trunkHeight = body.height - body.stepHeight;
    // Bullet's capsule height leaves out the round ends. With a height of 1.8, a step of 0.3 and a
    // radius of 0.25, the trunk is 1.5 high, its straight part 1.0, and its middle 1.05 above the
    // feet.
    const btCapsuleShape trunk(btScalar(body.radius), btScalar(trunkHeight - 2 * body.radius));
    const Vector3 toTrunk{0, body.stepHeight + trunkHeight / 2, 0}, level{1, 0, 1}, wanted = body.velocity * level * seconds;
    auto way = wanted;
    // Up to three sweeps, so a body can slide from one wall along the next. It ends when the rest
    // is tiny or points against the wanted way, which keeps the body from being pushed back out of
    // a corner.
    for (int turns = 0; turns < 3 && way.Length() > 1e-4 && way.Dot(wanted) > 0; ++turns) {
        const auto direction = way.Normalized();
        // Looks a skin further than it goes, to stop 1 cm short of a wall: with 0.10 to go and a
        // wall at 0.06, it moves 0.05 and keeps 0.05 as the rest.
        const auto stop = world->Sweep(trunk, feet + toTrunk, way + direction * skin, body.stoppedBy);
        const double free = stop ? std::max(stop->distance - skin, 0.) : way.Length();
        feet = feet + direction * free;
        if (!stop) break;
        const auto away = (stop->normal * level).Normalized(), rest = way - direction * free;
        // A rest of 0.05 into the wall and 0.05 along it becomes 0.001 off it and 0.05 along it.
        // Straight into the wall only the 0.001 back remains, and the loop ends.
        way = rest - away * (rest.Dot(away) * 1.02); // a little off the wall, or the next sweep would graze it
    }

    const double ballRadius = body.radius / 2, lift = 2 * body.stepHeight;
    const btSphereShape ball{btScalar(ballRadius)};
    body.fallingSpeed = std::min(body.fallingSpeed + gravity * seconds, fastestFall);
    const double fall = body.fallingSpeed * seconds;
    // Reaches at least a step below the feet, so that walking down stairs follows the ground
    // instead of falling.
    const Vector3 down{0, -(lift + std::max(fall, body.stepHeight)), 0};
    if (const auto ground = world->Sweep(ball, feet + Vector3{0, lift + ballRadius, 0}, down, body.stoppedBy)) {
        // The ball starts with its lowest point `lift` above the feet. With a step of 0.3 that is
        // 0.6: ground after 0.4 lifts the feet by 0.2, ground after 0.8 lowers them by 0.2.
        // Differences up to 2 mm are ignored, so the body does not tremble.
        if (const double rise = lift - ground->distance; std::abs(rise) > unevenness) feet.y += rise;
        body.fallingSpeed = 0;
    } else {
        feet.y -= fall;
    }
    body.Node().SetPosition(feet);
    // What the body really moved, climbing and falling included, not what was wanted.
    body.lastMove = feet - start;
}

void Physics::TellTriggers(CharacterBody& body) {
    // The whole body from the feet up, unlike the trunk in Move, so low triggers are met too.
    btCapsuleShape shape(btScalar(body.radius), btScalar(body.height - 2 * body.radius));
    btCollisionObject probe;
    probe.setCollisionShape(&shape);
    probe.setWorldTransform(bulletPlace(body.Node().Position() + Vector3{0, body.height / 2, 0}));
    Among<Overlaps> query;
    query.solids = false;
    query.triggers = true;
    world->bullet.contactTest(&probe, query);

    // `left` starts with all that the body was in, and loses those found again. From A and B to B
    // and C, A is left and C entered. A trigger that no longer exists drops out without an exit.
    std::vector<std::shared_ptr<Collider>> left, entered;
    for (auto& weak : body.inside)
        if (auto trigger = weak.lock()) left.push_back(trigger);
    body.inside.clear();
    for (auto* found : query.found) {
        const auto trigger = std::static_pointer_cast<Collider>(found->shared_from_this());
        body.inside.push_back(trigger);
        if (std::erase(left, trigger) == 0) entered.push_back(trigger);
    }
    // Told only after `inside` is complete, and from owning pointers, so a listener that drops a
    // trigger cannot free it during the loop.
    for (auto& trigger : left) trigger->OnTriggerExit.Announce("trigger", &body);
    for (auto& trigger : entered) trigger->OnTriggerEnter.Announce("trigger", &body);
}
