/*
 * Runs screen requests one at a time. A request becomes an action in the queue; ProcessQueue
 * starts it, leaves while either of its screens moves, and is called again by OnTransitionEnd to
 * finish it and take the next. A shown screen enters the history when its action finishes, not
 * when it starts. Errors are reported and the first is kept in the current action, so the queue
 * goes on and a failed show is told through ShowFailed.
 */
#include "ui/screens/internal/screens_controller_with_transition.h"
#include <QScopedValueRollback>
#include "engine/scene/stage.h"
#include "engine_layer/app_controller.h"
#include "framework/core/mvcs_extension.h"
#include "ui/screens/screen_view.h"

namespace ui {
namespace {

bool screenMoves(const ScreenStack::Info& info) { return info && info->InTransition(); }

bool actionMoves(const ScreensAction& action) { return screenMoves(action.toShow) || screenMoves(action.toHide); }

void playScreen(const ScreenStack::Info& info, Transition transition, TransitionKind kind) {
    // Destroyed() is false only while the view exists, so lock() gives no null here. A null info
    // means the action has no such screen.
    if (info && !info->Destroyed()) info->View.lock()->PlayTransition(transition, kind);
}

void setScreenActive(const ScreenStack::Info& info, bool active) {
    if (info && !info->Destroyed()) info->View.lock()->Node().SetActive(active);
}
}

QString ScreensAction::ToString() const { return Format("ScreensAction: {0} {1} {2}", type, screen, behavior); }

void ScreensControllerWithTransition::PostConstruct() {
    EventMap->Map(ContextEvent::Stopped, this, &ScreensControllerWithTransition::Stop);
    EventMap->Map(AppEvent::Quitting, this, &ScreensControllerWithTransition::Stop);
}

// The scene is about to be taken down. That ends transitions, and must not bring up the screens that wait.
void ScreensControllerWithTransition::Stop() {
    // Ends the loop in ProcessQueue at its next check: an action that still moves is not finished,
    // and those in the queue are not started.
    stopped = true;
    EventMap->UnmapAll();
}

void ScreensControllerWithTransition::Show(const ScreenBase& screen, ControlData data, Transition show, Transition hide,
                                           ScreenBehavior behavior) {
    Enqueue({ScreenActionType::Show, &screen, std::move(data), behavior, show, hide});
}

void ScreensControllerWithTransition::Hide(const ScreenBase& screen, Transition transition) {
    Enqueue({.type = ScreenActionType::Hide, .screen = &screen, .hideTransition = transition});
}

bool ScreensControllerWithTransition::CheckScreenIsActive(const ScreenBase& screen) const {
    // A screen counts as active from the start of its show, before it joins the stack. While its
    // request still waits in the queue, it does not.
    bool active = stack.LastLiveOnScene(&screen) || (current && current->toShow && current->toShow->Screen == &screen);
    Log.Debug("CheckScreenIsActive: {0} {1}", screen, active ? "true" : "false");
    return active;
}

bool ScreensControllerWithTransition::CheckScreenIsOnTop(const ScreenViewBase& view) const {
    // Nothing is on top while an action is current. That includes the time in which listeners hear
    // Shown, as current is reset only after Finish.
    return !current && view.Info && stack.Top() == view.Info;
}

bool ScreensControllerWithTransition::CheckScreenIsOnTop(const ScreenBase& screen) const {
    return !current && stack.Top() && stack.Top()->Screen == &screen;
}

bool ScreensControllerWithTransition::CheckIsOnTheLastScreen() const {
    bool isOnLast = !stack.OnScene().empty() && stack.OnScene().back()->IsLive();
    Log.Debug("CheckIsOnTheLastScreen: {0}", isOnLast);
    return isOnLast;
}

void ScreensControllerWithTransition::OnTransitionStart(ScreenViewBase*, TransitionKind) {
    Stage::Guard("screens", [&] { EventMap->Dispatch(ScreenEvent::TransitionStart); });
}

void ScreensControllerWithTransition::OnTransitionEnd(ScreenViewBase*, TransitionKind) {
    Stage::Guard("screens", [&] { EventMap->Dispatch(ScreenEvent::TransitionEnd); });
    // If the other screen of the action still moves, this call leaves again, and the end of that
    // movement makes the next one.
    ProcessQueue();
}

void ScreensControllerWithTransition::Enqueue(ScreensAction action) {
    Log.Debug("AddToQueue: {0} {1} {2}", action.screen, action.type, action.behavior);
    queue.push_back(std::move(action));
    ProcessQueue();
}

// Starts and finishes actions until one has to wait for a transition.
void ScreensControllerWithTransition::ProcessQueue() {
    // A Shown listener that calls Show ends up here: its action stays in the queue, and the
    // running loop takes it after the current one.
    if (processing) return;
    QScopedValueRollback inside(processing, true);
    while (!stopped && (current || !queue.empty())) {
        if (!current) {
            Log.Debug("TryProcessQueue: proceessing...");
            current = std::move(queue.front());
            queue.pop_front();
            try {
                Start(*current);
            } catch (...) {
                // Drops whatever the start had found, so that Finish hides and shows nothing and
                // only sends ShowFailed, if this was a Show.
                current->toShow = current->toHide = nullptr;
                Fail(std::current_exception());
            }
        }
        // Leaves with current still set, so the next call skips the start and goes on to Finish.
        if (actionMoves(*current)) return;
        // Reached in the same pass when nothing moves, as with the destroy actions or a show
        // without animation.
        Finish(*current);
        current.reset();
    }
    if (queue.empty()) Log.Debug("TryProcessQueue: queue is empty");
}

// Whatever can fail here does so before a screen is set moving.
void ScreensControllerWithTransition::Start(ScreensAction& action) {
    Log.Debug("{0}Impl: {1}", action.type, action);
    switch (action.type) {
        case ScreenActionType::Show:
            StartShow(action, action.behavior);
            break;
        case ScreenActionType::ShowPrevious:
            StartShowPrevious(action);
            break;
        case ScreenActionType::Hide:
            StartHide(action);
            break;
        case ScreenActionType::Prev:
        case ScreenActionType::Next:
            StartStep(action, action.type == ScreenActionType::Next ? 1 : -1);
            break;
        default:
            DestroyScreens(action);
    }
    // Without movement neither Showing nor Hiding is sent, though Finish still sends Hidden and
    // Shown. If only one of two screens moves, both are announced.
    if (!actionMoves(action)) return;
    if (action.toShow) Announce(ScreenEvent::Showing, "Showing", action.toShow);
    if (action.toHide) Announce(ScreenEvent::Hiding, "Hiding", action.toHide);
}

void ScreensControllerWithTransition::StartShow(ScreensAction& action, ScreenBehavior behavior) {
    // Checked before anything is made, so a bad value leaves no new instance behind. The test
    // relies on None being the lowest value and OpenOnTop the highest.
    if (behavior < ScreenBehavior::None || behavior > ScreenBehavior::OpenOnTop) throw std::out_of_range("behavior " + enumName(behavior));
    // Taken before Instantiate, which may activate a screen that is in the history already.
    auto top = stack.Top();
    // The new data is not passed on. Nothing moves, yet Finish still sends Shown, so a command
    // that waits for this screen ends.
    if (top && top->Screen == action.screen && action.screen->IsSingleInstance()) {
        action.toShow = top; // it is up already, and stays as it is
        return;
    }

    auto info = Instantiate(*action.screen, action.screenData, behavior, action.showTransition);
    // Activation or a Created listener can destroy the view again. The throw then ends the action
    // while no screen has been set moving.
    if (info->Destroyed()) throw std::runtime_error(std::string("Failed to instantiate screen: ") + action.screen->name);
    auto& panel = dynamic_cast<Panel&>(info->View.lock()->Node());
    // A background screen is listed on the scene but not in the history: toShow stays null, so
    // Finish sends no Shown for it.
    if (behavior == ScreenBehavior::OpenInBackground) {
        panel.MoveTo(*panel.Parent(), 0);
        stack.Add(info);
        return;
    }
    action.toShow = info;
    // With None the screen on top is left alone. Otherwise it goes into toHide, even for
    // OpenOnTop, where it keeps still and active.
    if (behavior != ScreenBehavior::None) {
        action.toHide = top;
        panel.MoveToFront();
    }
    if (behavior == ScreenBehavior::Replace) playScreen(top, action.hideTransition, TransitionKind::Disappear);
    playScreen(info, action.showTransition, TransitionKind::Appear);
}

// The action's own behaviour stays None: the screen that is left goes, even when the previous one had opened on top.
void ScreensControllerWithTransition::StartShowPrevious(ScreensAction& action) {
    auto previous = stack.Previous();
    if (!previous) return Log.Error("No previous screen");
    // Copied first, because StartShow can write the inverted transition into this same record.
    // Without putting it back below, every second return would run the wrong way.
    auto cameWith = previous->Transition;
    action.screen = previous->Screen;
    action.showTransition = Invert(cameWith);
    // Last() is not null here: a previous screen means that the history has at least two entries.
    action.hideTransition = Invert(stack.Last()->Transition);
    StartShow(action, previous->Behavior);
    if (action.toShow) action.toShow->Transition = cameWith; // for the next way back
}

void ScreensControllerWithTransition::StartHide(ScreensAction& action) {
    auto target = stack.LastLiveOnScene(action.screen);
    if (!target) return Log.Debug("No screen to hide");
    // With no transition given, the screen leaves by the inverse of the one it came with.
    auto transition = action.hideTransition == Transition::Unknown ? Invert(target->Transition) : action.hideTransition;
    action.toHide = target;
    action.toShow = stack.Beneath(target);
    playScreen(target, transition, TransitionKind::Disappear);
    // It may have been switched off when it was hidden, so it has to be active before it plays.
    setScreenActive(action.toShow, true);
    // A screen that had replaced another moves out together with the one that returns. In other
    // cases the one beneath is there at once.
    playScreen(action.toShow, target->Behavior == ScreenBehavior::Replace ? transition : Transition::NoAnimation, TransitionKind::Appear);
}

void ScreensControllerWithTransition::StartStep(ScreensAction& action, int step) {
    bool forward = step > 0;
    if (stack.OnScene().size() < 2) return Log.Debug(forward ? "No next screen" : "No prev screen");
    auto from = stack.LastLiveOnScene();
    if (!from) return Log.Error("No active screens");
    // Steps follow the order of first showing, not the history. With A, B, C on the scene and B
    // the last live one, 1 gives C and -1 gives A.
    auto to = stack.Neighbour(from, step);
    if (!to) return Log.Error(forward ? "On the last screen" : "On the first screen");

    // Both screens use the transition of the one that is left: as it is for Next, inverted for
    // Prev.
    auto transition = forward ? from->Transition : Invert(from->Transition);
    action.toHide = from;
    action.toShow = to;
    playScreen(from, transition, TransitionKind::Disappear);
    setScreenActive(to, true);
    playScreen(to, transition, TransitionKind::Appear);
}

void ScreensControllerWithTransition::DestroyScreens(const ScreensAction& action) {
    auto goes = [&](const ScreenInfo& info) {
        if (action.type == ScreenActionType::DestroyAllInactive) return !info.IsLive();
        if (action.type == ScreenActionType::DestroyAllExcept) return info.Screen != action.screen;
        // DestroyAll without a screen takes every instance.
        return !action.screen || info.Screen == action.screen;
    };
    // Works on a reversed copy, since Destroy removes entries from the stack's own list during the
    // loop. The newest instances go first.
    for (auto& info : std::vector(stack.OnScene().rbegin(), stack.OnScene().rend()))
        if (goes(*info)) Destroy(info);
}

void ScreensControllerWithTransition::Finish(ScreensAction& action) {
    if (auto& hidden = action.toHide) {
        if (action.behavior != ScreenBehavior::OpenOnTop) {
            // Destroyed is sent before Hidden in this case. The action's shared record still names
            // the screen after its view is gone.
            if (hidden->Screen->ToDestroyOnDeactivation())
                Destroy(hidden);
            else
                setScreenActive(hidden, false);
        }
        Announce(ScreenEvent::Hidden, "Hidden", hidden);
    }
    if (auto& shown = action.toShow) {
        // The stack is brought up to date before Shown is sent, so listeners see the new history.
        // Showing the screen that is already last adds no second entry.
        stack.Add(shown);
        if (action.type == ScreenActionType::ShowPrevious)
            stack.ReturnTo(shown);
        else if (shown != stack.Last())
            stack.Push(shown);
        Announce(ScreenEvent::Shown, "Shown", shown);
    }
    // Errors of listeners count as well, so ShowFailed can follow Shown.
    if (action.error && action.type == ScreenActionType::Show)
        Stage::Guard("screens", [&] { EventMap->Dispatch(ScreenEvent::ShowFailed, action.screen, action.error); });
}

ScreenStack::Info ScreensControllerWithTransition::Instantiate(const ScreenBase& screen, const ControlData& data, ScreenBehavior behavior,
                                                               Transition transition) {
    auto& panel = Controls->GetInstance(screen);
    auto* view = panel.Get<ScreenViewBase>();
    if (!view) {
        // Without the view there is no record to keep track of the panel by, so it goes before the
        // throw.
        panel.Destroy();
        throw std::runtime_error(std::string("Screen view must have ScreenViewBase component: ") + screen.name);
    }
    // An instance that was used before has its Info and its handlers already; only its behaviour,
    // transition and data are renewed.
    bool isNew = !view->Info;
    if (isNew)
        view->Info = std::make_shared<ScreenInfo>(ScreenInfo{&screen, std::static_pointer_cast<ScreenViewBase>(view->shared_from_this())});
    auto info = view->Info;
    info->Behavior = behavior;
    info->Transition = transition;
    // Info has to be in place by now, since this can enable the view for the first time.
    Controls->Activate(screen, panel, data);
    if (isNew) {
        EventMap->Map(*view, ScreenViewBase::TransitionStart, this, &ScreensControllerWithTransition::OnTransitionStart);
        EventMap->Map(*view, ScreenViewBase::TransitionEnd, this, &ScreensControllerWithTransition::OnTransitionEnd);
        Announce(ScreenEvent::Created, "Created", info);
    }
    return info;
}

void ScreensControllerWithTransition::Destroy(const Info& info) {
    // Done even when the view is gone already, so no dead entry stays on the scene list. The
    // history keeps the record.
    stack.Remove(info);
    if (info->Destroyed()) return;
    // Holds the view until its handlers are unmapped. They go after Destroy, so a transition end
    // sent during it is still heard.
    auto view = info->View.lock();
    view->Destroy();
    EventMap->Unmap(*view, ScreenViewBase::TransitionStart, this, &ScreensControllerWithTransition::OnTransitionStart);
    EventMap->Unmap(*view, ScreenViewBase::TransitionEnd, this, &ScreensControllerWithTransition::OnTransitionEnd);
    Announce(ScreenEvent::Destroyed, "Destroyed", info);
}

// A listener's error does not leave the screens half changed.
void ScreensControllerWithTransition::Announce(const Event<const ScreenBase*>& event, const char* name, const Info& info) {
    Log.Debug("{0}: {1}", name, info->Screen);
    try {
        EventMap->Dispatch(event, info->Screen);
    } catch (...) { Fail(std::current_exception()); }
}

void ScreensControllerWithTransition::Fail(std::exception_ptr error) {
    reportError(error, "screens");
    // Needs a current action, which is not checked here. ShowFailed passes on this first error,
    // not those that follow it.
    if (!current->error) current->error = error;
}
}
