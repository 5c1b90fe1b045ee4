/*
 * Offers showing, hiding and asking about screens, and the events that tell of it. The two public
 * Show overloads check at compile time that the data fits the screen, then erase its type for the
 * one virtual ShowWith. An implementation therefore deals with a single form of call.
 */
#pragma once
#include "framework/core/event.h"
#include "ui/screens/screens.h"
#include "ui/screens/transition.h"

// The screens service of a context without ScreensModule: no queue, no history, no transitions.
namespace ui::basic {

struct ScreenEvent {
    // Goes out only when showing had to make an instance, not when one was found.
    inline static constexpr Event<const ScreenBase*> Created{type<ScreenEvent>, "Created"};
    inline static constexpr Event<const ScreenBase*> Destroyed{type<ScreenEvent>, "Destroyed"};
    inline static constexpr Event<const ScreenBase*> Shown{type<ScreenEvent>, "Shown"};
    // Goes out for a closed screen and also for one that another has covered, which stays open.
    inline static constexpr Event<const ScreenBase*> Hidden{type<ScreenEvent>, "Hidden"};
};

class IScreensController {
public:
    virtual ~IScreensController() = default;
    void Show(const Screen<>& screen, ScreenBehavior behavior = ScreenBehavior::Replace) { ShowWith(screen, nullptr, behavior); }
    // T is deduced from the screen alone, so an int can be given to a Screen<double>.
    template <class T> void Show(const Screen<T>& screen, std::type_identity_t<T> data, ScreenBehavior behavior = ScreenBehavior::Replace) {
        ShowWith(screen, std::make_shared<T>(std::move(data)), behavior);
    }
    virtual void Hide(const ScreenBase& screen) = 0; // the first of the other open screens becomes the current one

    virtual const ScreenBase* CurrentScreen() const = 0;
    virtual bool HasShownScreens() const = 0;
    virtual bool CheckScreenIsActive(const ScreenBase& screen) const = 0;
    bool CheckScreenIsCurrent(const ScreenBase& screen) const { return CurrentScreen() == &screen; }

protected:
    virtual void ShowWith(const ScreenBase& screen, ControlData data, ScreenBehavior behavior) = 0;
};
}
