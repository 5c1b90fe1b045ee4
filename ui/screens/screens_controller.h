#pragma once
#include <exception>
#include "framework/core/event.h"
#include "ui/controls/controls_controller.h"
#include "ui/screens/screens.h"
#include "ui/screens/transition.h"

namespace ui {

struct ScreenEvent {
    inline static constexpr Event<const ScreenBase*> Created{type<ScreenEvent>, "Created"};
    inline static constexpr Event<const ScreenBase*> Destroyed{type<ScreenEvent>, "Destroyed"};
    inline static constexpr Event<const ScreenBase*> Showing{type<ScreenEvent>, "Showing"};
    inline static constexpr Event<const ScreenBase*> Shown{type<ScreenEvent>, "Shown"};
    inline static constexpr Event<const ScreenBase*> Hiding{type<ScreenEvent>, "Hiding"};
    inline static constexpr Event<const ScreenBase*> Hidden{type<ScreenEvent>, "Hidden"};
    inline static constexpr Event<const ScreenBase*, std::exception_ptr> ShowFailed{type<ScreenEvent>, "ShowFailed"};
    inline static constexpr Event<> TransitionStart{type<ScreenEvent>, "TransitionStart"};
    inline static constexpr Event<> TransitionEnd{type<ScreenEvent>, "TransitionEnd"};
};

// All full-screen navigation. Requests wait in a queue and run one after another, each until its transitions are over.
class IScreensController {
public:
    virtual ~IScreensController() = default;
    void Show(const Screen<>& screen, Transition t, ScreenBehavior b = ScreenBehavior::Replace) { Show(screen, nullptr, t, t, b); }
    void Show(const Screen<>& screen, Transition show, Transition hide, ScreenBehavior b = ScreenBehavior::Replace) {
        Show(screen, nullptr, show, hide, b);
    }
    // The data reach a newly made instance by injection.
    template <class T>
    void Show(const Screen<T>& screen, std::type_identity_t<T> data, Transition t, ScreenBehavior b = ScreenBehavior::Replace) {
        Show(screen, keepData(std::move(data)), t, t, b);
    }
    template <class T>
    void Show(const Screen<T>& screen, std::type_identity_t<T> data, Transition show, Transition hide,
              ScreenBehavior b = ScreenBehavior::Replace) {
        Show(screen, keepData(std::move(data)), show, hide, b);
    }
    virtual void ShowPrevious() = 0;
    virtual void Hide(const ScreenBase& screen, Transition transition = Transition::Unknown) = 0; // unknown: the way it came
    // Steps between the screens that are kept on the scene.
    virtual void Prev() = 0;
    virtual void Next() = 0;
    virtual void DestroyAll() = 0;
    virtual void DestroyAll(const ScreenBase& screen) = 0;
    virtual void DestroyAllExcept(const ScreenBase& screen) = 0;
    virtual void DestroyAllInactive() = 0;

    virtual int ScreensOnSceneCount() const = 0;
    virtual bool CheckScreenIsActive(const ScreenBase& screen) const = 0; // also while it is being shown
    virtual bool CheckIsOnTheLastScreen() const = 0;
    virtual bool CheckHasPreviousScreen() const = 0;
    virtual void ClearHistory() = 0;

protected:
    virtual void Show(const ScreenBase& screen, std::shared_ptr<void> data, Transition show, Transition hide, ScreenBehavior b) = 0;
};
}
