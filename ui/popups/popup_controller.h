#pragma once
#include "framework/core/event.h"
#include "ui/controls/controls_controller.h"
#include "ui/popups/popups.h"

namespace ui {
class PopupView;

struct PopupEvent {
    inline static constexpr Event<const PopupBase*> Open{type<PopupEvent>, "Open"};
    inline static constexpr Event<const PopupBase*> Closed{type<PopupEvent>, "Closed"};
};
enum class PopupBehavior {
    Default = 1,  // waits until no popup is open
    OpenOnTop = 2 // opens at once over the others; behind itself when it is open already
};

class IPopupController {
public:
    virtual ~IPopupController() = default;
    void Open(const Popup<>& popup, PopupBehavior behavior = PopupBehavior::Default) { Open(popup, nullptr, behavior); }
    // The data reach the popup's mediator by injection.
    template <class T> void Open(const Popup<T>& popup, std::type_identity_t<T> data, PopupBehavior behavior = PopupBehavior::Default) {
        Open(popup, keepData(std::move(data)), behavior);
    }
    virtual void Close(const PopupBase& popup, bool immediate = false) = 0;
    virtual void CloseAll(bool immediate = false) = 0;
    virtual bool HasOpenPopups() const = 0;
    virtual bool CheckPopupOpen(const PopupBase& popup) const = 0;
    virtual bool CheckPopupOnTop(const PopupView& view) const = 0;

protected:
    virtual void Open(const PopupBase& popup, std::shared_ptr<void> data, PopupBehavior behavior) = 0;
};
}
