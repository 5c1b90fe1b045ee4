/*
 * Declares the queued request and the controller that works through such requests in order.
 * Requests only join the queue, while the checks answer at once from the stack and the current
 * action. The fields at the end are the state that all steps share, and the loop in ProcessQueue
 * moves it forward.
 */
#pragma once
#include <deque>
#include <optional>
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "ui/controls/controls_controller.h"
#include "ui/screens/internal/screen_stack.h"
#include "ui/screens/screens_controller.h"

namespace ui {

enum class ScreenActionType { Show = 1, ShowPrevious, Hide, Prev, Next, DestroyAll, DestroyAllExcept, DestroyAllInactive };

// One request. Starting it finds its two screens and sets them moving; it finishes when neither moves any more.
struct ScreensAction {
    ScreenActionType type;
    const ScreenBase* screen = nullptr;
    ControlData screenData;
    // Set by Show only. None in the other actions makes Finish switch off or destroy the screen
    // that leaves.
    ScreenBehavior behavior = ScreenBehavior::None;
    Transition showTransition = Transition::Unknown;
    Transition hideTransition = Transition::Unknown;
    // Either may be null, and both are after a failed start.
    ScreenStack::Info toShow, toHide;
    std::exception_ptr error; // the first
    QString ToString() const;
};

// The overrides are private here, so callers go through IScreensController.
class ScreensControllerWithTransition final : public Object, public IScreensController {
    using Info = ScreenStack::Info;

    void Show(const ScreenBase& screen, ControlData data, Transition show, Transition hide, ScreenBehavior behavior) override;
    void ShowPrevious() override { Enqueue({ScreenActionType::ShowPrevious}); }
    void Hide(const ScreenBase& screen, Transition transition) override;
    void Prev() override { Enqueue({ScreenActionType::Prev}); }
    void Next() override { Enqueue({ScreenActionType::Next}); }
    void DestroyAll() override { Enqueue({ScreenActionType::DestroyAll}); }
    void DestroyAll(const ScreenBase& screen) override { Enqueue({ScreenActionType::DestroyAll, &screen}); }
    void DestroyAllExcept(const ScreenBase& screen) override { Enqueue({ScreenActionType::DestroyAllExcept, &screen}); }
    void DestroyAllInactive() override { Enqueue({ScreenActionType::DestroyAllInactive}); }

    int ScreensOnSceneCount() const override { return int(stack.OnScene().size()); }
    bool CheckScreenIsActive(const ScreenBase& screen) const override;
    bool CheckScreenIsOnTop(const ScreenViewBase& view) const override;
    bool CheckScreenIsOnTop(const ScreenBase& screen) const override;
    bool CheckIsOnTheLastScreen() const override;
    // Destroyed screens count too, as they stay in the history; going back to one asks for an
    // instance again.
    bool CheckHasPreviousScreen() const override { return !!stack.Previous(); }
    // Acts at once and does not wait in the queue, so it can come in the middle of a transition.
    // ReturnTo allows for a history that has become too short.
    void ClearHistory() override { stack.ClearHistory(); }

    void PostConstruct() override;
    void Stop();
    void OnTransitionStart(ScreenViewBase*, TransitionKind);
    void OnTransitionEnd(ScreenViewBase*, TransitionKind);

    void Enqueue(ScreensAction action);
    void ProcessQueue();
    void Start(ScreensAction& action);
    void StartShow(ScreensAction& action, ScreenBehavior behavior);
    void StartShowPrevious(ScreensAction& action);
    void StartHide(ScreensAction& action);
    void StartStep(ScreensAction& action, int step);
    void DestroyScreens(const ScreensAction& action);
    void Finish(ScreensAction& action);

    Info Instantiate(const ScreenBase& screen, const ControlData& data, ScreenBehavior behavior, Transition transition);
    void Destroy(const Info& info);
    void Announce(const Event<const ScreenBase*>& event, const char* name, const Info& info);
    void Fail(std::exception_ptr error);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<UIControlsController> Controls{this};
    ScreenStack stack;
    std::deque<ScreensAction> queue;
    // Set from the start of an action until its Finish is over, also across the wait for a
    // transition. Empty means that the screens are at rest.
    std::optional<ScreensAction> current;
    bool processing = false; // what happens meanwhile is taken up by the loop that runs
    // Is not set back: after a stop, requests still join the queue but none starts.
    bool stopped = false;
};
}
