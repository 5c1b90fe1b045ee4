/*
 * Moves values over time, alone or nested in sequences. Tweens::Step advances what is in
 * `running`; MoveTo turns a position into a round and a progress, then moves the parts of a
 * sequence the same way. A Tween is a handle on a shared State, so handle, list and parent
 * sequence work on the same one. End closes a tween once, whether it finished, was killed or lost
 * its node.
 */
#include "engine/tween.h"
#include <algorithm>
#include <cmath>
#include "engine/stage.h"

struct Tween::State {
    struct Part {
        double at;
        std::shared_ptr<State> state;
    };
    SceneNode* node = nullptr;
    std::weak_ptr<SceneNode> life;
    double duration = 0, delay = 0, position = 0;
    int loops = 1, loop = 0;
    bool backAndForth = false, isNew = true, begun = false, complete = false, over = false, paused = false;
    QEasingCurve curve = QEasingCurve::OutQuad;
    std::function<void()> begin, onStart, onStep, onComplete, onEnd;
    std::function<void(double)> set;
    std::vector<Part> parts;
    double lastStart = 0; // of the last part

    // A delay of 1 and three loops of 2 seconds give 7. Endless loops give infinity, so their end
    // is not reached.
    double Total() const { return loops < 0 ? HUGE_VAL : delay + duration * loops; }
    // `begun` stays set, so begin and onStart run once over all rounds. No value is set here; the
    // next MoveTo does that.
    void Rewind() {
        position = 0;
        complete = false;
        loop = 0;
        for (auto i = parts.rbegin(); i != parts.rend(); ++i) i->state->Rewind();
    }
    void MoveTo(double to);
    void End(bool completing);
};

static void call(const std::function<void()>& f) {
    if (f) Stage::Guard("tween", f);
}
// `to` counts the delay and all rounds. With a delay of 1, three loops of 2 seconds and
// backAndForth, 4.5 gives a run of 3.5: round 1, 1.5 within it, mirrored to 0.5, and so a progress
// of 0.25 before the curve.
void Tween::State::MoveTo(double to) {
    position = std::clamp(to, 0., Total());
    if (position < delay) return;
    if (!begun) {
        begun = true;
        call(begin);
        call(onStart);
    }
    bool atEnd = position >= Total();
    double run = position - delay;
    // The very end belongs to the last round; dividing would open one more.
    int now = atEnd ? loops - 1 : duration > 0 ? int(run / duration) : 0;
    double within = atEnd ? duration : run - now * duration;
    if (now != loop) {
        for (auto& p : parts) { // finish the old round before the new one
            if (now > loop) p.state->MoveTo(p.state->Total());
            p.state->Rewind();
        }
        loop = now;
    }
    if (backAndForth && now % 2) within = duration - within;
    double progress = curve.valueForProgress(duration > 0 ? within / duration : 1);
    if (set) Stage::Guard("tween", [&] { set(progress); });
    for (auto& p : parts) {
        double local = progress * duration - p.at;
        auto& s = *p.state;
        // Its turn has not come, and moving it would begin it early. A part that has already moved
        // goes back to 0 instead.
        if (local < 0 && s.position == 0) continue;
        double target = std::clamp(local, 0., s.Total());
        if (s.complete ? target < s.Total() : true) s.MoveTo(target);
    }
    call(onStep);
    if (atEnd && !std::exchange(complete, true)) call(onComplete);
    if (!atEnd) complete = false;
}
void Tween::State::End(bool completing) {
    // Set first, so that a kill from within a callback does nothing more.
    if (std::exchange(over, true)) return;
    if (completing && loops >= 0 && !complete && !life.expired()) MoveTo(Total());
    call(onEnd);
}

Tween Tween::Run(SceneNode& node, double seconds, std::function<void(double)> set) {
    auto s = std::make_shared<State>();
    s->node = &node;
    s->life = node.Weak();
    s->duration = std::max(0., seconds);
    s->set = std::move(set);
    Stage::Now().tweens.running.push_back(s);
    return Tween(s);
}
Tween Tween::Sequence(SceneNode& node) { return Run(node, 0, nullptr).Ease(QEasingCurve::Linear); }
Tween& Tween::Insert(double at, const Tween& part) {
    // From now on the sequence moves the part; left in `running`, it would be stepped twice.
    std::erase(Stage::Now().tweens.running, part.state);
    state->parts.push_back({at, part.state});
    state->lastStart = at;
    // The part's length is read here, so its delay and loops must be set before.
    state->duration = std::max(state->duration, at + part.state->Total());
    return *this;
}
Tween& Tween::Append(const Tween& part) { return Insert(state->duration, part); }
// In an empty sequence, Append of 2 seconds and Join of 3 both start at 0, and the next Append at
// 3.
Tween& Tween::Join(const Tween& part) { return Insert(state->lastStart, part); }
Tween& Tween::AppendInterval(double seconds) {
    state->lastStart = state->duration;
    state->duration += seconds;
    return *this;
}
Tween& Tween::AppendCallback(std::function<void()> f) { return Append(Run(*state->node, 0, nullptr).OnComplete(std::move(f))); }

void Tween::Begin(std::function<void()> f) { state->begin = std::move(f); }
Tween& Tween::Ease(QEasingCurve curve) { return state->curve = std::move(curve), *this; }
Tween& Tween::Delay(double seconds) { return state->delay = seconds, *this; }
Tween& Tween::Loops(int count, bool backAndForth) { return state->loops = count, state->backAndForth = backAndForth, *this; }
Tween& Tween::OnStart(std::function<void()> f) { return state->onStart = std::move(f), *this; }
Tween& Tween::OnStep(std::function<void()> f) { return state->onStep = std::move(f), *this; }
Tween& Tween::OnComplete(std::function<void()> f) { return state->onComplete = std::move(f), *this; }
Tween& Tween::OnEnd(std::function<void()> f) { return state->onEnd = std::move(f), *this; }
void Tween::Kill(bool complete) {
    if (auto s = state) s->End(complete);
}
void Tween::Goto(double seconds) {
    if (auto s = state) s->MoveTo(seconds);
}
void Tween::Pause() {
    if (state) state->paused = true;
}
void Tween::Play() {
    if (state) state->paused = false;
}
bool Tween::IsActive() const { return state && !state->over; }
double Tween::Duration() const { return state ? state->Total() : 0; }

void Tweens::Kill(const SceneNode& node, bool complete) {
    for (auto& s : std::vector(running))
        if (s->node == &node) s->End(complete);
}
void Tweens::Step(double seconds) {
    // Goes over a copy, as callbacks may start tweens; those wait for the next frame.
    for (auto& s : std::vector(running)) {
        if (s->over || s->paused) continue;
        if (s->life.expired()) {
            s->End(false);
            continue;
        }
        // The first step adds nothing, so a tween shows its start before it moves.
        s->MoveTo(s->position + (std::exchange(s->isNew, false) ? 0 : seconds));
        if (s->complete) s->End(true);
    }
    std::erase_if(running, [](auto& s) { return s->over; });
}
