#pragma once
#include <exception>
#include "framework/core/event.h"
#include "ui/screens/screens.h"
#include "ui/screens/transition.h"

namespace ui {
class ScreenViewBase;

struct ScreenEvent {
    inline static constexpr Event<const ScreenBase*> Created{type<ScreenEvent>, "Created"};
    inline static constexpr Event<const ScreenBase*> Destroyed{type<ScreenEvent>, "Destroyed"};
    inline static constexpr Event<const ScreenBase*> Showing{type<ScreenEvent>, "Showing"}; // only when something moves
    inline static constexpr Event<const ScreenBase*> Shown{type<ScreenEvent>, "Shown"};
    inline static constexpr Event<const ScreenBase*> Hiding{type<ScreenEvent>, "Hiding"};
    inline static constexpr Event<const ScreenBase*> Hidden{type<ScreenEvent>, "Hidden"}; // also when one opens on top of it
    inline static constexpr Event<const ScreenBase*, std::exception_ptr> ShowFailed{type<ScreenEvent>, "ShowFailed"};
    inline static constexpr Event<> TransitionStart{type<ScreenEvent>, "TransitionStart"}; // for each screen that moves
    inline static constexpr Event<> TransitionEnd{type<ScreenEvent>, "TransitionEnd"};
};

// All full-screen navigation. Requests wait in a queue and run one after another, each until its transitions are over.
// One that fails is reported and dropped.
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
        Show(screen, std::make_shared<T>(std::move(data)), t, t, b);
    }
    template <class T>
    void Show(const Screen<T>& screen, std::type_identity_t<T> data, Transition show, Transition hide,
              ScreenBehavior b = ScreenBehavior::Replace) {
        Show(screen, std::make_shared<T>(std::move(data)), show, hide, b);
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
    virtual bool CheckScreenIsActive(const ScreenBase& screen) const = 0;  // also while it is being shown
    virtual bool CheckScreenIsOnTop(const ScreenViewBase& view) const = 0; // the one shown last, and nothing is under way
    virtual bool CheckScreenIsOnTop(const ScreenBase& screen) const = 0;
    virtual bool CheckIsOnTheLastScreen() const = 0;
    virtual bool CheckHasPreviousScreen() const = 0;
    virtual void ClearHistory() = 0;

protected:
    virtual void Show(const ScreenBase& screen, ControlData data, Transition show, Transition hide, ScreenBehavior b) = 0;
};
}
