/*
 * Declares the controller behind IPopupController, whose functions are private here and are meant
 * to be called through the interface. Its state is the stack of open popups and two queues of
 * requests, and all three hold pointers to popup definitions that they do not own. Those
 * definitions must therefore outlive their requests.
 */
#pragma once
#include <deque>
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "ui/controls/controls_controller.h"
#include "ui/popups/popup_controller.h"

namespace ui {

class PopupController final : public Object, public IPopupController {
    struct Request {
        const PopupBase* popup;
        // Moved along with the request and handed over on activation.
        ControlData data;
    };

    void OpenWith(const PopupBase& popup, ControlData data, PopupBehavior behavior) override;
    void Close(const PopupBase& popup, bool immediate) override;
    void CloseAll(bool immediate) override;
    void Clear() override;
    bool HasOpenPopups() const override { return !open.empty(); }
    bool CheckPopupOpen(const PopupBase& popup) const override;
    bool CheckPopupOnTop(const PopupView& view) const override;

    void ProcessQueueNextFrame();
    void ProcessQueue();
    void ShowOnlyTopCard();
    void OpenNow(const Request& request);
    // Throws if the instance has no PopupView, after destroying that instance.
    PopupView& ViewOf(Panel& instance) const;

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<UIControlsController> Controls{this};
    std::vector<const PopupBase*> open; // the last is on top
    std::deque<Request> queue;          // these wait until nothing is open
    std::deque<Request> onTop;          // these wait only while the same popup is open
};
}
