#pragma once
#include <QEasingCurve>
#include <functional>
#include <memory>
#include <vector>
#include "framework/core/callback.h"

class SceneNode;

// Something that changes over time, tied to a node: when that is disabled, it completes and ends at once. It starts
// with the next frame, so nothing completes inside the call that made it. A Tween is a handle; copies are the same,
// and an empty or ended one takes every call and does nothing.
class Tween {
public:
    // A plain function belongs to the tween's node and is never called once that is destroyed: right for the node's
    // own view and those around it. Anybody else names an owner: {this, [this] { … }} or {this, &Class::Method}.
    struct Action : std::function<void()> {
        using function::function;
        template <class C, class F> Action(C* owner, F f) : function(Callback<>(owner, std::move(f))) {}
    };

    Tween() = default;
    // Calls set with 0 to 1, eased.
    static Tween Run(SceneNode& node, double seconds, std::function<void(double)> set);
    // From what get gives when it starts, to `to`.
    template <class T, class Get, class Set> static Tween To(SceneNode& node, double seconds, Get get, Set set, T to) {
        auto from = std::make_shared<T>();
        auto tween = Run(node, seconds, [=](double f) { set(T(*from + (to - *from) * f)); });
        tween.Begin([=] { *from = get(); });
        return tween;
    }
    // A sequence: its parts follow one another, or run beside the last one.
    static Tween Sequence(SceneNode& node);
    Tween& Append(const Tween& part);
    Tween& Join(const Tween& part);
    Tween& AppendInterval(double seconds);
    Tween& AppendCallback(Action f);

    Tween& Ease(QEasingCurve curve); // out-quad, unless told otherwise
    Tween& Delay(double seconds);
    Tween& Loops(int count); // -1: for ever
    Tween& HearsTouches();   // touches are told between frames: a long one counts as a short one, or it would forestall them
    Tween& OnStep(Action f); // after each change
    Tween& OnComplete(Action f);
    Tween& OnEnd(Action f); // however it ended

    void Kill(bool complete = false);
    bool IsActive() const;

private:
    friend class Tweens;
    struct State;
    explicit Tween(std::shared_ptr<State> s) : state(std::move(s)) {}
    void Begin(std::function<void()> f);
    Tween& Insert(double at, const Tween& part);
    template <class T, class V> Tween& With(T State::*member, V value);
    std::shared_ptr<State> state;
};

class Tweens {
public:
    // All of a node.
    void Kill(const SceneNode& node, bool complete = false);
    std::size_t Count() const;
    bool IsAnyEnding() const; // whether one plays that will come to an end

private:
    friend class Stage;
    friend class SceneNode;
    friend class Tween;
    void Step(double seconds);
    void CompleteBelow(const SceneNode& node);
    void Clear();
    std::vector<std::shared_ptr<Tween::State>> running;
    bool stepping = false;
};
