/*
 * Advances the clock, routines, tweens and node trees one frame at a time, and takes calls posted
 * from other threads. Destroyed nodes gather in a list and are freed late in the frame, after the
 * updates that may still refer to them.
 */
#include "engine/scene/stage.h"
#include <QScopedValueRollback>
#include <mutex>
#include "engine/scene/background.h"
#include "engine/scene/frames_time.h"
#include "engine/scene/plain_node.h"
#include "engine/scene/wake.h"

namespace {
// Guards the three variables below, which outlive a stage and are reached from other threads.
std::mutex postLock;
std::vector<std::function<void()>> posted;
bool takesPosts = false;
std::function<void()> wakeStage;

std::vector<std::function<void()>> takePosted() {
    std::lock_guard guard(postLock);
    // Swapped out, so the calls run without the lock and what they post waits for the next frame.
    return std::exchange(posted, {});
}

void setTakesPosts(bool on) {
    std::lock_guard guard(postLock);
    takesPosts = on;
}
}

Stage::Stage() {
    current = this;
    setTakesPosts(true);
}

Stage::~Stage() {
    // Posts are refused before Clear empties the list; `current` stays set meanwhile, because
    // disabling behaviours uses Now().
    setTakesPosts(false);
    Clear();
    current = nullptr;
}

void Stage::Clear() {
    SetTop(nullptr);
    SetSpaceTop(nullptr);
    if (lasting) std::exchange(lasting, nullptr)->Destroy();
    DestroyLeaving();
    routines.Clear();
    tweens.Clear();
    Background::Clear();
    takePosted();
    closeScene = nullptr;
}

void Stage::SetTop(SceneNode* node) { ReplaceTop(top, node); }

void Stage::SetSpaceTop(SceneNode* node) { ReplaceTop(spaceTop, node); }

void Stage::ReplaceTop(SceneNode*& which, SceneNode* node) {
    if (which) which->Destroy();
    which = node;
    if (!node) return;
    node->onStage = true;
    node->Activate();
}

PlainNode& Stage::Lasting() {
    if (!lasting) {
        lasting = &PlainNode::New(nullptr, "lasting");
        lasting->onStage = true;
    }
    return *lasting;
}

void Stage::OpenScene(std::function<void()> open) {
    openScene = std::move(open);
    openScene();
}

void Stage::ReloadScene(std::function<void()> close) { closeScene = std::move(close); }

void Stage::Post(std::function<void()> call) {
    std::lock_guard guard(postLock);
    if (takesPosts) posted.push_back(std::move(call));
}

void StageWaker::Wake() {
    std::lock_guard guard(postLock);
    // Called under the lock, so it must not call Post, which takes the same non-recursive lock.
    if (wakeStage) wakeStage();
}

void StageWaker::Set(std::function<void()> wake) {
    std::lock_guard guard(postLock);
    wakeStage = std::move(wake);
}

void Stage::Step(double seconds) {
    if (stepping) return;
    QScopedValueRollback inFrame(stepping, true);
    FramesTime::passed += seconds;
    time += seconds;
    // Notes the newest id before any callback, so routines started during this frame go on in the
    // next.
    routines.BeginFrame(time);

    RunFixedSteps(seconds);
    delta = seconds;
    RunQueuedCalls();
    RunStarts();
    OnUpdate.Announce("update", delta);
    routines.Step();
    tweens.Step(delta);
    OnLateUpdate.Announce("late update", delta);
    DestroyLeaving();
    RunReload();
    OnFrameEnd.Announce("frame end");
}

void Stage::RunFixedSteps(double seconds) {
    constexpr double mostAtOnce = 0.1; // a slow frame must not make the next one slower still
    constexpr double slack = 1e-9;
    delta = fixedStep;
    // From zero, a frame of 0.05 runs two steps and carries 0.01 over; one of a second is cut to
    // 0.1, five steps, and the rest is dropped.
    unstepped = std::min(unstepped + seconds, mostAtOnce);
    for (; unstepped + slack >= fixedStep; unstepped -= fixedStep) OnFixedUpdate.Announce("fixed update", delta);
}

void Stage::RunQueuedCalls() {
    for (auto& call : takePosted()) Guard("queued call", call);
    OnQueuedCalls.Announce("queued call");
}

void Stage::RunStarts() {
    for (auto& waiting : std::exchange(starts, {})) {
        auto b = waiting.lock();
        // One that was disabled meanwhile is passed over with `started` unset, so its next enable
        // queues it again.
        if (b && b->enabled && !std::exchange(b->started, true)) Guard("start", [&] { b->OnStart(); });
    }
}

void Stage::DestroyLeaving() {
    // Teardown can destroy further nodes, so the list is taken again until it stays empty.
    while (!leaving.empty()) {
        for (auto& weak : std::exchange(leaving, {})) {
            auto* node = weak.lock().get(); // it may have gone with its former parent
            if (!node) continue;
            node->Teardown();
            node->body.Delete();
        }
    }
}

void Stage::RunReload() {
    if (!closeScene) return;
    // Emptied first, so a ReloadScene from within the closing or the opening is kept for the next
    // frame.
    Guard("closing the scene", std::exchange(closeScene, nullptr));
    if (top)
        for (auto* node : top->Children()) node->Destroy();
    SetSpaceTop(nullptr);
    DestroyLeaving();
    if (openScene) Guard("opening the scene", openScene);
}
