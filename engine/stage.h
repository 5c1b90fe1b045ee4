#pragma once
#include <functional>
#include <mutex>
#include "engine/routine.h"
#include "engine/scene_node.h"
#include "engine/tween.h"
#include "framework/core/listeners.h"

// The scene, its clock and its order of work in a frame:
//   input and app notices, fixed steps, queued calls, starts, updates, timed routines, tweens, late updates,
//   drawing, destruction, a pending scene load.
// The window steps it sixty times a second; a test steps it by hand. What a callback throws is reported, and the
// frame goes on.
class Stage {
public:
    Stage();
    Stage(const Stage&) = delete;
    ~Stage();
    static Stage& Now() { return *current; }
    static bool IsThere() { return current; }

    void Step(double seconds);
    double Time() const { return time; }   // seconds since the stage opened, moved by frames alone
    double Delta() const { return delta; } // of this frame, or of this fixed step

    // Runs on the main thread in the next frame. May be called from any thread; dropped when the stage is gone.
    static void Post(std::function<void()> call);

    static constexpr double fixedStep = 0.02;
    Signal<double> OnFixedUpdate, OnUpdate, OnLateUpdate;
    Signal<> OnQueuedCalls, OnFrameEnd;

    Routines routines;
    Tweens tweens;

    // The top of what is shown. Replacing it destroys the old one.
    SceneNode* Top() const { return top; }
    void SetTop(SceneNode* node);
    // At the end of this frame everything below the top is destroyed, then `open` builds the new scene.
    void LoadScene(std::function<void()> open) { pendingScene = std::move(open); }

    // Calls f and reports what it throws. False when it threw.
    template <class F> static bool Guard(std::string_view where, F&& f) noexcept {
        try {
            f();
            return true;
        } catch (...) {
            reportError(std::current_exception(), where);
            return false;
        }
    }

private:
    friend class SceneNode;
    static inline Stage* current = nullptr;
    void DestroyLeaving();
    SceneNode* top = nullptr;
    double time = 0, delta = 0, unstepped = 0;
    std::vector<std::weak_ptr<Behaviour>> starts;
    std::vector<SceneNode*> leaving;
    std::function<void()> pendingScene;
};
