#include "ui/screens/internal/screens_controller_with_transition.h"
#include <algorithm>
#include "engine/stage.h"

namespace ui {

void ScreensControllerWithTransition::Enqueue(Action action) {
    queue.push_back(std::move(action));
    if (!current) ProcessQueue();
}
void ScreensControllerWithTransition::ProcessQueue() {
    while (!current && !queue.empty()) {
        auto action = current = std::make_shared<Action>(std::move(queue.front()));
        queue.pop_front();
        try {
            if (Start(*action)) {
                action->starting = false;
                Announce();
                TryFinish();
            } else
                current = nullptr;
        } catch (...) { // the others may still run
            current = nullptr;
            auto error = std::current_exception();
            reportError(error, "screens");
            if (action->screen) EventMap->Dispatch(ScreenEvent::ShowFailed, action->screen, error);
        }
    }
}

bool ScreensControllerWithTransition::Start(Action& a) {
    switch (a.type) {
        case ScreenActionType::Show:
        case ScreenActionType::ShowPrevious:
            return StartShow(a);
        case ScreenActionType::Hide:
            return StartHide(a);
        case ScreenActionType::Prev:
            return StartStep(a, -1);
        case ScreenActionType::Next:
            return StartStep(a, 1);
        default:
            return StartDestroy(a);
    }
}
ScreensControllerWithTransition::Info ScreensControllerWithTransition::LastLive(const std::vector<Info>& infos) {
    auto at = std::find_if(infos.rbegin(), infos.rend(), IsLive);
    return at == infos.rend() ? nullptr : *at;
}

bool ScreensControllerWithTransition::StartShow(Action& a) {
    if (a.type == ScreenActionType::ShowPrevious) {
        if (history.size() < 2) return false;
        auto& previous = *history[history.size() - 2];
        a.screen = previous.Screen;
        a.behavior = previous.Behavior;
        a.show = Invert(previous.Transition);
        a.hide = Invert(history.back()->Transition);
    }
    bool onTop = a.behavior == ScreenBehavior::OpenOnTop;
    if (a.behavior == ScreenBehavior::Replace || onTop) a.toHide = LastLive(history);
    auto info = Instantiate(a, *a.screen, a.behavior, a.show);
    if (a.toHide == info) a.toHide = nullptr; // it is up already
    auto& panel = dynamic_cast<Panel&>(info->View->Node());
    if (a.behavior == ScreenBehavior::OpenInBackground) {
        panel.MoveTo(*panel.Parent(), 0);
        if (std::find(onScene.begin(), onScene.end(), info) == onScene.end()) onScene.push_back(info);
        return true;
    }
    a.toShow = info;
    if (a.behavior != ScreenBehavior::None) panel.MoveToFront();
    if (a.toHide && !onTop) a.toHide->View->PlayTransition(a.hide, TransitionKind::Disappear);
    info->View->PlayTransition(a.show, TransitionKind::Appear);
    return true;
}
ScreensControllerWithTransition::Info ScreensControllerWithTransition::Instantiate(const Action& a, const ScreenBase& screen,
                                                                                   ScreenBehavior behavior, Transition show) {
    bool isNew = false;
    auto& panel = GetInstance(screen, &isNew);
    auto* view = panel.Get<ScreenViewBase>();
    if (!view) {
        if (isNew) panel.Destroy();
        throw std::runtime_error(std::string("Screen view must have ScreenViewBase component: ") + screen.name);
    }
    auto info = view->Info ? view->Info : view->Info = std::make_shared<ScreenInfo>(ScreenInfo{&screen, view, behavior, show});
    info->Behavior = behavior;
    info->Transition = show;
    Activate(panel, screen.dataType, a.data);
    if (isNew) {
        EventMap->Dispatch(ScreenEvent::Created, &screen);
        EventMap->Map(*view, ScreenViewBase::TransitionStart, this, &ScreensControllerWithTransition::OnTransitionStart);
        EventMap->Map(*view, ScreenViewBase::TransitionEnd, this, &ScreensControllerWithTransition::OnTransitionEnd);
    }
    return info;
}

bool ScreensControllerWithTransition::StartHide(Action& a) {
    Info target;
    for (auto& info : onScene)
        if (info->Screen == a.screen && IsLive(info)) target = info;
    if (!target) return false;
    auto transition = a.hide == Transition::Unknown ? Invert(target->Transition) : a.hide;
    a.toHide = target;

    // What comes to light: another live screen, or the one shown before this.
    for (auto& info : onScene)
        if (info != target && IsLive(info)) a.toShow = info;
    if (!a.toShow) {
        auto at = std::find(history.begin(), history.end(), target);
        while (at != history.end() && at != history.begin() && !a.toShow)
            if (auto& before = *--at; !before->Destroyed && before != target) a.toShow = before;
    }
    target->View->PlayTransition(transition, TransitionKind::Disappear);
    if (!a.toShow) return true;
    a.toShow->View->Node().SetActive(true);
    if (target->Behavior == ScreenBehavior::Replace) a.toShow->View->PlayTransition(transition, TransitionKind::Appear);
    return true;
}

bool ScreensControllerWithTransition::StartStep(Action& a, int by) {
    a.toHide = LastLive(onScene);
    auto at = std::find(onScene.begin(), onScene.end(), a.toHide) - onScene.begin() + by;
    if (!a.toHide || at < 0 || at >= long(onScene.size())) return false;
    a.toShow = onScene[at];
    auto transition = by > 0 ? a.toHide->Transition : Invert(a.toHide->Transition);
    a.toHide->View->PlayTransition(transition, TransitionKind::Disappear);
    a.toShow->View->Node().SetActive(true);
    a.toShow->View->PlayTransition(transition, TransitionKind::Appear);
    return true;
}

bool ScreensControllerWithTransition::StartDestroy(const Action& a) {
    for (auto i = onScene.size(); i-- > 0;) {
        auto info = onScene[i];
        bool leaves = a.type == ScreenActionType::DestroyAllExcept     ? info->Screen != a.screen
                      : a.type == ScreenActionType::DestroyAllInactive ? !IsLive(info)
                                                                       : !a.screen || info->Screen == a.screen;
        if (leaves) Destroy(info);
    }
    return false;
}

void ScreensControllerWithTransition::Announce() {
    auto a = current;
    auto moves = [](const Info& info) { return info && info->View->InTransition(); };
    if (!moves(a->toShow) && !moves(a->toHide)) return;
    if (a->toShow) EventMap->Dispatch(ScreenEvent::Showing, a->toShow->Screen);
    if (a->toHide) EventMap->Dispatch(ScreenEvent::Hiding, a->toHide->Screen);
}
void ScreensControllerWithTransition::OnTransitionEnd(ScreenViewBase*, TransitionKind) {
    EventMap->Dispatch(ScreenEvent::TransitionEnd);
    TryFinish();
    ProcessQueue();
}
void ScreensControllerWithTransition::TryFinish() {
    auto a = current;
    if (!a || a->starting) return;
    for (auto& info : {a->toShow, a->toHide})
        if (info && !info->Destroyed && info->View->InTransition()) return;
    a->starting = true; // a listener below finds it no longer open
    if (a->toHide) {
        if (a->behavior != ScreenBehavior::OpenOnTop) Leave(a->toHide);
        EventMap->Dispatch(ScreenEvent::Hidden, a->toHide->Screen);
    }
    if (a->toShow) {
        if (std::find(onScene.begin(), onScene.end(), a->toShow) == onScene.end()) onScene.push_back(a->toShow);
        if (a->type == ScreenActionType::ShowPrevious) {
            history.pop_back();
            auto previous = *history.back();
            history.pop_back();
            a->toShow->Behavior = previous.Behavior;
            a->toShow->Transition = previous.Transition;
        }
        history.push_back(a->toShow);
        EventMap->Dispatch(ScreenEvent::Shown, a->toShow->Screen);
    }
    current = nullptr;
}
void ScreensControllerWithTransition::Leave(const Info& info) {
    if (info->Screen->behavior & DestroyOnDeactivation)
        Destroy(info);
    else
        info->View->Node().SetActive(false);
}
void ScreensControllerWithTransition::Destroy(Info info) {
    if (std::exchange(info->Destroyed, true)) return;
    EventMap->Unmap(*info->View, ScreenViewBase::TransitionStart, this, &ScreensControllerWithTransition::OnTransitionStart);
    EventMap->Unmap(*info->View, ScreenViewBase::TransitionEnd, this, &ScreensControllerWithTransition::OnTransitionEnd);
    info->View->Destroy();
    std::erase(onScene, info);
    EventMap->Dispatch(ScreenEvent::Destroyed, info->Screen);
}

bool ScreensControllerWithTransition::CheckScreenIsActive(const ScreenBase& screen) const {
    return std::any_of(onScene.begin(), onScene.end(), [&](auto& info) { return info->Screen == &screen && IsLive(info); }) ||
           (current && current->toShow && current->toShow->Screen == &screen);
}
}
