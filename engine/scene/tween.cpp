/*
 * Moves tweens along with the frames. Tweens::Step gives a running tween its new position;
 * State::MoveTo turns that into a round and a time within it, Show eases the time and passes it to
 * the setter, and ShowParts hands it down to the parts of a sequence, which move by the same
 * MoveTo. Insert takes a part off the running list, so that its sequence alone drives it.
 * Callbacks may start or end tweens midway, hence the copied lists and functions and the repeated
 * IsLive checks. End first stops the tween and its parts, then tells onEnd and drops the
 * callbacks.
 */
#include "engine/scene/tween.h"
#include <QScopedValueRollback>
#include <algorithm>
#include <cmath>
#include "engine/scene/stage.h"

// Held jointly by its handles and by the running list or, once it is a part, by its sequence.
struct Tween::State {
    struct Part {
        double at;
        std::shared_ptr<State> state;
    };
    // Weak, so a tween keeps no node alive; once the node is gone, the tween is no longer live.
    std::weak_ptr<SceneNode> node;
    double duration = 0, delay = 0; // the duration is that of one round
    int loops = 1;
    QEasingCurve curve = QEasingCurve::OutQuad;
    std::function<void(double)> set;
    std::function<void()> begin;
    Action onStep, onComplete, onEnd;
    std::vector<Part> parts; // by their starts
    double lastStart = 0;    // of the part added last

    double position = 0;
    int round = 0;
    // A rewind clears complete but not begun, so a start value is read once for all rounds. ending
    // bars a second End; over bars the callbacks, except onEnd.
    bool isNew = true, hearsTouches = false, begun = false, complete = false, ending = false, over = false;

    // Infinite for an endless tween, so MoveTo never finds it at its end.
    double Total() const { return loops < 0 ? HUGE_VAL : delay + duration * loops; }
    bool IsLive() const;
    template <class F> void Call(F f) const;
    void MoveTo(double to);
    void ChangeRound(int to);
    void Show(double within);
    void ShowParts(double time);
    void RewindParts();
    void End(bool completing);
    void Stop();
    void Release();
};

namespace {
constexpr double tweenSlack = 1e-9; // sums of frames and of parts are never exact
double sinceTweenEnded = 0;         // while a tween's end is told
}

bool Tween::State::IsLive() const { return !over && !node.expired(); }

// By value: a callback may replace itself, or end the tween.
template <class F> void Tween::State::Call(F f) const {
    if (f && IsLive()) Stage::Guard("tween", f);
}

void Tween::State::MoveTo(double to) {
    bool atEnd = to + tweenSlack >= Total();
    position = atEnd ? Total() : std::max(to, 0.);
    if (position < delay) return;
    // Not before the delay is over, so To reads its start value when the change really begins.
    if (!std::exchange(begun, true)) Call(begin);
    double run = position - delay;
    // At the end the last round is shown in full, not the next one at 0: with two rounds of 2
    // seconds, 2.5 is round 1 at 0.5, and 4 is round 1 at 2. The cap keeps the quotient within an
    // int.
    ChangeRound(atEnd ? loops - 1 : duration > 0 ? int(std::min(run / duration, 1e9)) : 0);
    Show(atEnd ? duration : run - round * duration);
    Call(onStep);
    complete = atEnd;
    if (complete) Call(onComplete);
}

// However many rounds a long frame has skipped, the one under way is finished and no other.
void Tween::State::ChangeRound(int to) {
    if (to == round) return;
    Show(duration);
    round = to;
    RewindParts();
}

void Tween::State::Show(double within) {
    // Without a duration there is nothing to divide by, and the end value is shown at once.
    double part = duration > 0 ? std::clamp(within / duration, 0., 1.) : 1;
    double progress = curve.valueForProgress(part);
    if (auto f = set; f && IsLive()) Stage::Guard("tween", [&] { f(progress); });
    ShowParts(progress * duration);
}

// The time is already eased, so a curve on a sequence bends the pace of its parts. A completed
// part is left alone until a rewind; otherwise it would keep overwriting a value that a later part
// is changing.
void Tween::State::ShowParts(double time) {
    for (auto& [at, part] : std::vector(parts)) {
        if (at > time + tweenSlack) break;
        if (IsLive() && !part->complete) part->MoveTo(time - at);
    }
}

// The last first, so that of several on one value the right one has the last word.
void Tween::State::RewindParts() {
    // With parts from 0 to 10 and from 10 to 30 on one value, the second sets 10, then the first
    // sets 0, where the new round starts.
    const auto all = parts;
    for (auto p = all.rbegin(); p != all.rend(); ++p) {
        auto& part = *p->state;
        part.complete = false;
        part.round = 0;
        if (auto f = part.set; f && part.IsLive()) Stage::Guard("tween", [&] { f(0); });
        part.RewindParts();
    }
}

void Tween::State::End(bool completing) {
    // Set before completing, so that a Kill from a callback of the completion returns here.
    if (std::exchange(ending, true)) return;
    // An endless tween has no end to move to and stops where it is.
    if (completing && loops >= 0 && !complete) MoveTo(Total());
    Stop();
    Release();
}

// Marks the whole tree before Release tells of any end, so an onEnd finds all the parts ended too.
void Tween::State::Stop() {
    over = ending = true;
    for (auto& p : parts) p.state->Stop();
}

// Callbacks may hold a handle of their own tween, so they must not outlast it.
void Tween::State::Release() {
    for (auto& p : std::exchange(parts, {})) p.state->Release();
    // Called last and directly: Call would be silent now that over is set.
    auto last = std::exchange(onEnd, Action());
    set = nullptr;
    begin = nullptr;
    onStep = onComplete = Action();
    if (last && !node.expired()) Stage::Guard("tween", last);
}

Tween Tween::Run(SceneNode& node, double seconds, std::function<void(double)> set) {
    auto s = std::make_shared<State>();
    s->node = node.Weak();
    s->duration = std::max(0., seconds);
    s->set = std::move(set);
    auto& tweens = Stage::Now().tweens;
    // One made during a step is not in the copy that Step walks. It first moves in the next frame,
    // and then by that frame's full time.
    s->isNew = !tweens.stepping;
    s->position = sinceTweenEnded; // what begins as another ends begins where that ended, not with the frame that has noticed
    tweens.running.push_back(s);
    return Tween(s);
}

Tween Tween::Sequence(SceneNode& node) { return Run(node, 0, nullptr).Ease(QEasingCurve::Linear); }

Tween& Tween::Insert(double at, const Tween& part) {
    if (!IsActive() || !part.IsActive()) return *this;
    if (part.state->loops < 0) throw std::logic_error("an endless tween cannot be part of a sequence");
    std::erase(Stage::Now().tweens.running, part.state);
    auto later = std::find_if(state->parts.begin(), state->parts.end(), [&](auto& p) { return p.at > at; });
    state->parts.insert(later, {at, part.state});
    state->lastStart = at;
    state->duration = std::max(state->duration, at + part.state->Total());
    return *this;
}

Tween& Tween::Append(const Tween& part) { return Insert(state ? state->duration : 0, part); }

Tween& Tween::Join(const Tween& part) { return Insert(state ? state->lastStart : 0, part); }

Tween& Tween::AppendInterval(double seconds) {
    if (!IsActive()) return *this;
    // A Join that follows starts together with the interval, not after it.
    state->lastStart = state->duration;
    state->duration += std::max(0., seconds);
    return *this;
}

// A tween without length completes as soon as the sequence reaches it, once in each round.
Tween& Tween::AppendCallback(Action f) {
    return IsActive() ? Append(Run(*state->node.lock(), 0, nullptr).OnComplete(std::move(f))) : *this;
}

template <class T, class V> Tween& Tween::With(T State::*member, V value) {
    if (IsActive()) (*state).*member = std::move(value);
    return *this;
}

void Tween::Begin(std::function<void()> f) { With(&State::begin, std::move(f)); }
Tween& Tween::Ease(QEasingCurve curve) { return With(&State::curve, std::move(curve)); }
Tween& Tween::Delay(double seconds) { return With(&State::delay, std::max(0., seconds)); }
Tween& Tween::Loops(int count) { return With(&State::loops, count ? count : 1); }
Tween& Tween::HearsTouches() { return With(&State::hearsTouches, true); }
Tween& Tween::OnStep(Action f) { return With(&State::onStep, std::move(f)); }
Tween& Tween::OnComplete(Action f) { return With(&State::onComplete, std::move(f)); }
Tween& Tween::OnEnd(Action f) { return With(&State::onEnd, std::move(f)); }

void Tween::Kill(bool complete) {
    // This handle may sit in a callback that End destroys, so the state is held here until End
    // returns.
    if (auto kept = state) kept->End(complete);
}

bool Tween::IsActive() const { return state && state->IsLive(); }

std::size_t Tweens::Count() const {
    // An ended tween can stay in the list until the next Step.
    return std::count_if(running.begin(), running.end(), [](auto& s) { return s->IsLive(); });
}

void Tweens::Kill(const SceneNode& node, bool complete) {
    for (auto& s : std::vector(running))
        if (s->node.lock().get() == &node) s->End(complete);
}

void Tweens::CompleteBelow(const SceneNode& node) {
    for (auto& s : std::vector(running)) {
        const SceneNode* above = s->node.lock().get();
        while (above && above != &node) above = above->Parent();
        // Asked anew for each tween, as a callback of the one before may have enabled the node
        // again.
        if (above && !node.IsActive()) s->End(true);
    }
}

void Tweens::Step(double seconds) {
    constexpr double longestDelay = 1. / 60; // a stall skips nothing
    constexpr double longestForTouches = 0.1;
    QScopedValueRollback inStep(stepping, true);
    for (auto& s : std::vector(running)) {
        if (s->IsLive()) {
            const double passed = s->hearsTouches ? std::min(seconds, longestForTouches) : seconds;
            // A new tween spends its first step at its starting position, however long the frame
            // was.
            const double to = s->position + (std::exchange(s->isNew, false) ? 0 : passed);
            // A tween of 0.1 moved to 0.112 leaves 0.012 to whatever its callbacks start; the 9.9
            // left by a stall of 10 is cut to 1/60.
            sinceTweenEnded = std::clamp(to - s->Total(), 0., longestDelay);
            s->MoveTo(to);
        }
        // Also reached when the node has gone, so that such a tween leaves the list below.
        if (s->complete || !s->IsLive()) s->End(false);
        sinceTweenEnded = 0;
    }
    std::erase_if(running, [](auto& s) { return s->over; });
}

void Tweens::Clear() {
    for (auto& s : std::exchange(running, {})) s->End(false);
}

bool Tweens::IsAnyEnding() const {
    return std::any_of(running.begin(), running.end(), [](auto& s) { return !s->over && s->loops >= 0; });
}
