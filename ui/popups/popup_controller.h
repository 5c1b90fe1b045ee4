#pragma once
#include "framework/core/event.h"
#include "ui/popups/popups.h"

namespace ui {
class PopupView;

struct PopupEvent {
    inline static constexpr Event<const PopupBase*> Open{type<PopupEvent>, "Open"};
    inline static constexpr Event<const PopupBase*> Closed{type<PopupEvent>, "Closed"};
};

enum class PopupBehavior {
    Default = 1,  // waits until no popup is open
    OpenOnTop = 2 // opens at once over the others; when it is open already, as soon as that one has closed
};

// Opens popups, one after another or on top of each other. Those that wait open in the frame after a close.
class IPopupController {
public:
    virtual ~IPopupController() = default;
    // A popup that cannot be made throws, and holds up no other.
    void Open(const Popup<>& popup, PopupBehavior behavior = PopupBehavior::Default) { OpenWith(popup, nullptr, behavior); }
    // The popup's mediator can inject the data: a copy of them, or the shared object itself.
    template <class T> void Open(const Popup<T>& popup, std::type_identity_t<T> data, PopupBehavior behavior = PopupBehavior::Default) {
        OpenWith(popup, std::make_shared<T>(std::move(data)), behavior);
    }
    template <class T, std::derived_from<T> Shared>
    void Open(const Popup<T>& popup, std::shared_ptr<Shared> data, PopupBehavior behavior = PopupBehavior::Default) {
        OpenWith(popup, std::shared_ptr<T>(std::move(data)), behavior);
    }
    // Through the hide animation, once it is shown; or immediately, which the popup's mediator does not hear as OnHidden.
    virtual void Close(const PopupBase& popup, bool immediate = false) = 0;
    virtual void CloseAll(bool immediate = false) = 0;
    // For when those have gone whom all this was for: closes all at once, and what still waits ends as if closed from outside.
    virtual void Clear() = 0;

    virtual bool HasOpenPopups() const = 0;
    virtual bool CheckPopupOpen(const PopupBase& popup) const = 0;
    virtual bool CheckPopupOnTop(const PopupView& view) const = 0;

protected:
    virtual void OpenWith(const PopupBase& popup, ControlData data, PopupBehavior behavior) = 0;
};
}
