/*
 * Decides whether a pointer event on a collider counts and turns short presses into OnClick. A
 * press passes a time check and then the ray checks, a release the ray checks alone. Each success
 * of the ray checks stores its time for the whole space, and the next press on anything is
 * measured against it.
 */
#include "palace_engine/internal/scene/clicks.h"
#include "engine/scene/stage.h"
#include "engine/space/space_camera.h"
#include "engine_layer/logger.h"
#include "records/palace_scene/scene.h"

namespace palace_engine {

namespace {
// The last valid click of all things in the space.
struct LastClick final : SpaceBehaviour {
    // Needs an open space. The time sits in a component on the top node, made at the first call,
    // so it belongs to that space.
    static double& Time() {
        auto& top = Space::Now()->Node();
        return (top.Get<LastClick>() ? top.Get<LastClick>() : top.Add<LastClick>().get())->time;
    }
    // So low that the first press passes the time check.
    double time = std::numeric_limits<double>::lowest();
};

// Returns false so that a check can log and refuse in one statement.
template <class... Ts> bool refuseClick(const Ts&... message) {
    LogProvider::GetLog<RaycastUtil>(LogLevel::Warning).Debug(message...);
    return false;
}
}

bool RaycastUtil::CheckClickValidity(const PointerEvent& press, const Collider& target) {
    if (!Space::Now()) return false;
    const double passed = Stage::Now().Time() - LastClick::Time();
    return passed <= OnClickCallDelay ? refuseClick("Time check failure: {0}", passed) : CheckPhysicsHitValidity(press, target);
}

bool RaycastUtil::CheckPhysicsHitValidity(const PointerEvent& event, const Collider& target) {
    constexpr LayerMask obstacles = 0x7fffffff;
    const auto* camera = Space::Now() ? Space::Now()->Camera() : nullptr;
    if (!camera) return false;
    const auto ray = camera->RayThrough(event.canvas);
    const auto first = Physics::Now()->Raycast(ray, MaxClickDistance, maskOf(target.layer));
    if (!first) return refuseClick("No object intersect failure");
    const auto obstacle = Physics::Now()->Raycast(ray, MaxClickDistance, obstacles, Physics::Triggers::Ignore);
    // A tie refuses too, so a target that this second cast can hit would stand in its own way; a
    // trigger is left out of it by Ignore.
    if (obstacle && obstacle->distance <= first->distance)
        return refuseClick("Obstacle hit failure: {0}", obstacle->collider->Node().Name());
    if (first->collider != &target) return refuseClick("Object hit failure: {0}", first->collider->Node().Name());
    const auto marker = Physics::Now()->Raycast(ray, MaxClickDistance, maskOf(records::scene::MarkerLayer));
    // A marker wins even from behind the target, unless something solid hides it. With the target
    // at 5 and a marker at 8, a wall at 10 means refusal, while a wall at 7 lets the target count.
    if (marker && marker->collider != &target && (!obstacle || marker->distance < obstacle->distance))
        return refuseClick("Marker hit failure: {0}", marker->collider->Node().Name());
    LogProvider::GetLog<RaycastUtil>(LogLevel::Warning).Debug("{0}'s hit succeed!", target.Node().Name());
    LastClick::Time() = Stage::Now().Time();
    return true;
}

void ClickableObjectComponent::OnAwake() {
    // Without a collider no handler is added, which is why OnPointer can use the collider
    // untested.
    if (auto* collider = Node().Get<Collider>()) collider->OnPointer.Add({this, &ClickableObjectComponent::OnPointer});
}

void ClickableObjectComponent::OnPointer(const PointerEvent& event) {
    const auto& collider = *Node().Get<Collider>();
    const double now = Stage::Now().Time();
    if (event.type == PointerEventType::Down && RaycastUtil::CheckClickValidity(event, collider)) pressedAt = now;
    if (event.type == PointerEventType::Drag) pressedAt.reset(); // the view may have turned along with the finger
    if (event.type != PointerEventType::Up || !pressedAt) return;
    // Taking the time out of pressedAt lets one press make one click at most.
    const double held = now - *std::exchange(pressedAt, std::nullopt);
    // The hit check runs first and stores its time even if the press was too long: a release after
    // 0.9 s makes no click, but still holds off the next press for 0.1 s.
    if (RaycastUtil::CheckPhysicsHitValidity(event, collider) && held <= MaxClickTime) OnClick();
}
}
