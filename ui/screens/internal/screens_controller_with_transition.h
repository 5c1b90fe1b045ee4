#pragma once
#include <deque>
#include "framework/core/event_map.h"
#include "ui/screens/screen_view.h"
#include "ui/screens/screens_controller.h"

namespace ui {

class ScreensControllerWithTransition final : public UIControlsController, public IScreensController {
    enum class ScreenActionType { Show, ShowPrevious, Hide, Prev, Next, DestroyAll, DestroyAllExcept, DestroyAllInactive };
    using Info = std::shared_ptr<ScreenInfo>;
    struct Action {
        ScreenActionType type;
        const ScreenBase* screen = nullptr;
        std::shared_ptr<void> data;
        Transition show = Transition::Unknown, hide = Transition::Unknown;
        ScreenBehavior behavior = ScreenBehavior::None;
        Info toShow, toHide;
        bool starting = true; // until both are known, no transition that ends may finish the action
    };

    using IScreensController::Show;
    void Show(const ScreenBase& s, std::shared_ptr<void> data, Transition show, Transition hide, ScreenBehavior b) override {
        Enqueue({ScreenActionType::Show, &s, std::move(data), show, hide, b});
    }
    void ShowPrevious() override { Enqueue({ScreenActionType::ShowPrevious}); }
    void Hide(const ScreenBase& s, Transition t) override { Enqueue({ScreenActionType::Hide, &s, nullptr, t, t}); }
    void Prev() override { Enqueue({ScreenActionType::Prev}); }
    void Next() override { Enqueue({ScreenActionType::Next}); }
    void DestroyAll() override { Enqueue({ScreenActionType::DestroyAll}); }
    void DestroyAll(const ScreenBase& s) override { Enqueue({ScreenActionType::DestroyAll, &s}); }
    void DestroyAllExcept(const ScreenBase& s) override { Enqueue({ScreenActionType::DestroyAllExcept, &s}); }
    void DestroyAllInactive() override { Enqueue({ScreenActionType::DestroyAllInactive}); }

    int ScreensOnSceneCount() const override { return int(onScene.size()); }
    bool CheckScreenIsActive(const ScreenBase& screen) const override;
    bool CheckIsOnTheLastScreen() const override { return !onScene.empty() && IsLive(onScene.back()); }
    bool CheckHasPreviousScreen() const override { return history.size() > 1; }
    void ClearHistory() override {
        if (!history.empty()) history = {history.back()};
    }

    void PreDestroy() override { EventMap->UnmapAll(); }
    void Enqueue(Action action);
    void ProcessQueue();
    // These return false when there is nothing to do.
    bool Start(Action& a);
    bool StartShow(Action& a);
    bool StartHide(Action& a);
    bool StartStep(Action& a, int by);
    bool StartDestroy(const Action& a);
    void Announce();
    void TryFinish();
    void OnTransitionStart(ScreenViewBase*, TransitionKind) { EventMap->Dispatch(ScreenEvent::TransitionStart); }
    void OnTransitionEnd(ScreenViewBase*, TransitionKind);

    static bool IsLive(const Info& info) { return info && !info->Destroyed && info->View->IsLive(); }
    static Info LastLive(const std::vector<Info>& infos);
    Info Instantiate(const Action& a, const ScreenBase& screen, ScreenBehavior behavior, Transition show);
    void Leave(const Info& info);
    void Destroy(Info info);

    Inject<IEventMap> EventMap{this};
    std::deque<Action> queue;
    std::shared_ptr<Action> current;
    std::vector<Info> onScene; // in the order of their first showing; hidden ones stay
    std::vector<Info> history; // oldest first; one may stand in it more than once
};
}
