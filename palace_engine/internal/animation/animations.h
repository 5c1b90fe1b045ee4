/*
 * Holds the animation components a scene puts on its nodes. KeyframeAnimation and VisualEffect do
 * the moving but are no IAnimation, so a player reaches them through the delayed components that
 * wrap them. AnimationPlayerComponent gathers the IAnimation components of its node and calls Play
 * on each; the delayed base then times the start and the stop, and derived classes fill in the two
 * steps.
 */
#pragma once
#include "engine/scene/routine.h"
#include "palace_engine/internal/scene/component.h"

namespace palace_engine {

// Moves its node from key to key, from where it stood.
class KeyframeAnimation final : public SpaceBehaviour {
public:
    // Relative to the pose at Play: position is added, rotation is in Euler angles, scale
    // multiplies.
    struct Key {
        double time;
        Vector3 position, rotation;
        double scale;
    };
    // In ascending order of time; the last key's time is the length of the run.
    std::vector<Key> keys;
    void Play();
    void Stop() { tween.Kill(); }
    bool IsPlaying() const { return tween.IsActive(); }

private:
    Key At(double time) const;
    Tween tween;
};

// Small pictures that fly apart from its node and fade.
class VisualEffect final : public SpaceBehaviour {
public:
    Look particle;
    int count = 0;
    // Reach is the distance from the centre at the end; a playRate of 2 halves the duration, and
    // zero or less plays nothing.
    double reach = 0, duration = 0, playRate = 1;
    void Play();
    void Stop() { tween.Kill(); }

private:
    Tween tween;
};

class IAnimation {
public:
    virtual ~IAnimation() = default;
    virtual void Play() = 0;
};

// Plays after a delay. The timeout also counts from Play.
class DelayAnimationBaseComponent : public SpaceBehaviour, public IAnimation {
public:
    double delay = 0, timeout = 0;
    bool stopAfterTimeout = false;
    void Play() final;

private:
    virtual void PlayAnimationImpl() = 0;
    // Stays empty where a timeout has nothing to undo.
    virtual void StopAnimationImpl() {}
    Routine After(double seconds, void (DelayAnimationBaseComponent::*step)());
};

class VisualEffectAnimationComponent final : public DelayAnimationBaseComponent {
public:
    std::shared_ptr<VisualEffect> VFXComponent;
    // Replaces the effect's own playRate at every start.
    double VFXSpeed = 1;

private:
    void PlayAnimationImpl() override {
        VFXComponent->playRate = VFXSpeed;
        VFXComponent->Play();
    }
    void StopAnimationImpl() override { VFXComponent->Stop(); }
};

struct MaterialAnimationNode {
    QString name; // "brightness" or "opacity"
    double valueFrom, valueTo, duration;
};

class MaterialAnimationComponent final : public DelayAnimationBaseComponent {
public:
    // Each entry runs on every renderer, all at the same time.
    std::vector<MaterialAnimationNode> animationNodes;
    std::vector<NodeRef> renderers;

private:
    void PlayAnimationImpl() override;
    void StopAnimationImpl() override;
    // The tweens run on the renderers' nodes, not on this one, so they are ended here.
    void OnDestroy() override { StopAnimationImpl(); }
    std::vector<Tween> tweens;
};

class EnableObjectAnimationComponent final : public DelayAnimationBaseComponent {
public:
    NodeRef objectToEnable;

private:
    void PlayAnimationImpl() override {
        if (auto* node = objectToEnable.Get()) node->SetActive(true);
    }
};

class AnimationAnimationComponent final : public DelayAnimationBaseComponent {
public:
    std::shared_ptr<KeyframeAnimation> animationComponent;

private:
    void PlayAnimationImpl() override { animationComponent->Play(); }
    void StopAnimationImpl() override { animationComponent->Stop(); }
};

// Starts all animations of its own node.
class AnimationPlayerComponent final : public SpaceBehaviour {
public:
    // Gathers the animations again before each playing, to include components added after the
    // start.
    bool getAnimationsInRuntime = false;
    void PlayAnimations() {
        if (getAnimationsInRuntime) OnStart();
        for (auto* animation : animations) animation->Play();
    }

private:
    void OnStart() override { animations = Node().GetAll<IAnimation>(); }
    std::vector<IAnimation*> animations;
};
}
