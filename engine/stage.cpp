/*
 * Carries each frame through its phases and swaps one scene for the next. Step runs the phases in
 * turn; nodes to be destroyed gather in `leaving` until DestroyLeaving tears them down. Posted
 * calls come from other threads too, so postLock guards their list.
 */
#include "engine/stage.h"
#include "engine/clock.h"

namespace {
std::mutex postLock;
std::vector<std::function<void()>> posted;
}
Stage::Stage() { current = this; }
Stage::~Stage() {
    SetTop(nullptr);
    DestroyLeaving();
    current = nullptr;
    std::lock_guard guard(postLock);
    posted.clear();
}
void Stage::SetTop(SceneNode* node) {
    if (top) {
        top->Destroy();
        top->onStage = false;
    }
    top = node;
    if (!top) return;
    top->onStage = true;
    if (top->IsActive()) top->Activate();
}
void Stage::Post(std::function<void()> call) {
    std::lock_guard guard(postLock);
    if (current) posted.push_back(std::move(call));
}

void Stage::Step(double seconds) {
    Clock::Advance(seconds);
    // Time short of a fixed step is carried over: a frame of 0.05 runs two and keeps 0.01. The cap
    // of 0.1 allows at most five after a long halt.
    for (unstepped = std::min(unstepped + seconds, 0.1); unstepped >= fixedStep; unstepped -= fixedStep) {
        delta = fixedStep;
        Guard("fixed update", [&] { OnFixedUpdate(delta); });
    }
    time += seconds;
    delta = seconds;

    std::vector<std::function<void()>> calls;
    {
        std::lock_guard guard(postLock);
        // Swapped out so that the calls run without the lock, and one that posts again waits for
        // the next frame.
        calls.swap(posted);
    }
    for (auto& call : calls) Guard("queued call", call);
    Guard("queued call", [&] { OnQueuedCalls(); });

    for (auto& w : std::exchange(starts, {}))
        if (auto b = w.lock(); b && b->enabled && !std::exchange(b->started, true)) Guard("start", [&] { b->OnStart(); });
    Guard("update", [&] { OnUpdate(delta); });
    routines.Step(time);
    tweens.Step(delta);
    Guard("late update", [&] { OnLateUpdate(delta); });

    DestroyLeaving();
    if (auto open = std::exchange(pendingScene, nullptr)) {
        for (auto* n : top ? top->Children() : std::vector<SceneNode*>()) n->Destroy();
        DestroyLeaving();
        Guard("scene", open);
    }
    Guard("frame end", [&] { OnFrameEnd(); });
}
void Stage::DestroyLeaving() {
    // A teardown may add more nodes, so batches are taken until none is left.
    while (!leaving.empty())
        for (auto* n : std::exchange(leaving, {})) {
            n->Teardown();
            n->body.Delete();
        }
}
