#pragma once
#include <functional>
#include "engine/scene/routine.h"
#include "engine/scene/scene_node.h"
#include "engine/scene/tween.h"
#include "framework/core/listeners.h"

class PlainNode;

// The scene, its clock and its order of work in a frame:
//   input and app notices, fixed steps, queued calls, starts, updates, timed routines, tweens, late updates,
//   destruction, a pending scene load. Qt draws between frames.
// The window steps it by the clock; a test steps it by hand. What a callback throws is reported, and the
// frame goes on.
class Stage {
public:
    Stage();
    Stage(const Stage&) = delete;
    ~Stage();
    static Stage& Now() { return *current; }
    static bool IsThere() { return current; }

    void Step(double seconds);             // does nothing from inside a frame
    double Time() const { return time; }   // seconds since the stage opened, moved by frames alone
    double Delta() const { return delta; } // of this frame, or of this fixed step

    // Runs on the main thread in the next frame. May be called from any thread; dropped when the stage is gone.
    static void Post(std::function<void()> call);

    int targetFrameRate = 60; // the window steps no faster than this, nor than its screen
    static constexpr double fixedStep = 0.02;
    Signal<double> OnFixedUpdate, OnUpdate, OnLateUpdate;
    Signal<> OnQueuedCalls, OnFrameEnd;

    Routines routines;
    Tweens tweens;

    // The top of what is shown. Replacing it destroys the old one.
    SceneNode* Top() const { return top; }
    void SetTop(SceneNode* node);
    // The top of what is not shown, and outlasts a reload.
    PlainNode& Lasting();
    // The top of what has a place in three dimensions, or null. Replacing it destroys the old one, and so does a reload.
    SceneNode* SpaceTop() const { return spaceTop; }
    void SetSpaceTop(SceneNode* node);
    // Builds the scene now, and again after each reload.
    void OpenScene(std::function<void()> open);
    // At the end of this frame: `close`, then everything below the top is destroyed and freed, then the scene is built.
    void ReloadScene(std::function<void()> close = [] {});
    void CancelReload() { closeScene = nullptr; }
    // Destroys and frees every node, and drops all that waits. Not from inside a frame.
    void Clear();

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
    friend class Behaviour;
    friend class SceneNode;
    static inline Stage* current = nullptr;
    void RunFixedSteps(double seconds);
    void RunQueuedCalls();
    void RunStarts();
    void DestroyLeaving();
    void RunReload();
    void ReplaceTop(SceneNode*& which, SceneNode* node);
    SceneNode* top = nullptr;
    SceneNode* spaceTop = nullptr;
    PlainNode* lasting = nullptr;
    bool stepping = false;
    double time = 0, delta = 0, unstepped = 0;
    std::vector<std::weak_ptr<Behaviour>> starts;
    std::vector<std::weak_ptr<SceneNode>> leaving;
    std::function<void()> openScene, closeScene;
};
