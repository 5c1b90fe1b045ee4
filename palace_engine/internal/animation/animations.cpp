/*
 * Runs animations as closures that tweens call with a share of the way from 0 to 1. Delayed
 * components go through routines first: Play starts one that waits and then calls the derived
 * class's own step, which plays a keyframe animation, a visual effect or a set of tint tweens.
 * Each start stops the run before it, so two runs don't write to the same node.
 */
#include "palace_engine/internal/animation/animations.h"
#include <numbers>

namespace palace_engine {

// Keys must be sorted by time and not empty. Between two keys each value is interpolated: with
// scale 1 at second 2 and 3 at second 4, time 2.5 gives share 0.25 and scale 1.5.
KeyframeAnimation::Key KeyframeAnimation::At(double time) const {
    // Keys of an equal time are passed over, so next is later than last and the division below has
    // no zero.
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin()) return keys.front();
    if (next == keys.end()) return keys.back();
    const auto& last = next[-1];
    auto between = [share = (time - last.time) / (next->time - last.time)](auto from, auto to) { return from + (to - from) * share; };
    return {time, between(last.position, next->position), between(last.rotation, next->rotation), between(last.scale, next->scale)};
}

void KeyframeAnimation::Play() {
    Stop();
    if (keys.empty() || !HasNode()) return;
    // Keys are offsets from the pose the node has now, so it is copied before the first key
    // changes it.
    auto pose = [&node = Node(), position = Node().localPosition, rotation = Node().localRotation,
                 scale = Node().localScale](const Key& key) {
        node.localPosition = position + key.position;
        node.localRotation = rotation * Quaternion::FromEuler(key.rotation);
        node.localScale = scale * key.scale;
    };
    pose(keys.front());
    const double length = keys.back().time;
    tween = Tween::Run(Node(), length, [=, this](double share) { pose(At(share * length)); }).Ease(QEasingCurve::Linear);
    // A key without offset and with scale 1 brings back the copied pose.
    tween.OnEnd([pose] { pose({0, {}, {}, 1}); });
}

void VisualEffect::Play() {
    Stop();
    if (!HasNode() || playRate <= 0) return;
    auto& cloud = SpaceNode::New(&Node(), "Particles");
    for (int i = 0; i < count; ++i) SpaceNode::New(&cloud, "Particle").look = particle;
    tween = Tween::Run(Node(), duration / playRate, [this, &cloud](double share) {
        // A golden spiral spreads any number of them evenly over a ball.
        for (int i = 0; auto* node : cloud.Children()) {
            // With a count of 4, up takes 0.75, 0.25, -0.25 and -0.75, and out is the ball's
            // radius at that height. Only the second declarator advances i, after up has used it.
            const double up = 1 - (2 * i + 1.) / count, around = i++ * 2 * std::numbers::pi / std::numbers::phi,
                         out = std::sqrt(1 - up * up);
            node->localPosition = Vector3{out * std::cos(around), up, out * std::sin(around)} * (reach * share);
            node->look.tint.a = 1 - share * share;
        }
    });
    tween.OnEnd([&cloud] { cloud.Destroy(); });
}

// Both routines start now: with delay 1 and timeout 3 the animation gets 2 seconds.
void DelayAnimationBaseComponent::Play() {
    Routines::Now().Start(*this, [this] { return After(delay, &DelayAnimationBaseComponent::PlayAnimationImpl); });
    if (stopAfterTimeout && timeout > 0)
        Routines::Now().Start(*this, [this] { return After(timeout, &DelayAnimationBaseComponent::StopAnimationImpl); });
}

Routine DelayAnimationBaseComponent::After(double seconds, void (DelayAnimationBaseComponent::*step)()) {
    co_await Seconds(seconds);
    (this->*step)();
}

void MaterialAnimationComponent::PlayAnimationImpl() {
    StopAnimationImpl();
    for (const auto& property : animationNodes) {
        for (const auto& renderer : renderers) {
            auto* node = renderer.Get();
            if (!node) continue;
            // The tween outlives this loop, so it keeps its own copy of the property but refers to
            // the node's real tint. Brightness keeps the alpha, so it can run beside opacity.
            auto set = [&tint = node->look.tint, property](double share) {
                const double value = std::lerp(property.valueFrom, property.valueTo, share);
                if (property.name == "opacity") tint.a = value;
                if (property.name == "brightness") tint = {value, value, value, tint.a};
            };
            set(0);
            tweens.push_back(Tween::Run(*node, property.duration, set));
        }
    }
}

void MaterialAnimationComponent::StopAnimationImpl() {
    for (auto& tween : std::exchange(tweens, {})) tween.Kill();
}
}
