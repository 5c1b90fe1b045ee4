#pragma once
#include <deque>
#include "framework/core/event_map.h"
#include "framework/engine_layer/async_resolver.h"
#include "ui/popups/popup_view.h"

namespace ui {

class PopupController final : public UIControlsController, public IPopupController {
    struct Request {
        const PopupBase* popup;
        std::shared_ptr<void> data;
    };
    using IPopupController::Open;
    void Open(const PopupBase& popup, std::shared_ptr<void> data, PopupBehavior behavior) override;
    void Close(const PopupBase& popup, bool immediate) override;
    void CloseAll(bool immediate) override;
    bool HasOpenPopups() const override { return !open.empty(); }
    bool CheckPopupOpen(const PopupBase& popup) const override;
    bool CheckPopupOnTop(const PopupView& view) const override { return !open.empty() && open.back() == view.Popup; }

    void PostConstruct() override { EventMap->Map(PopupEvent::Closed, this, &PopupController::OnClosed); }
    void PreDestroy() override { EventMap->UnmapAll(); }
    void OnClosed(const PopupBase*) { AsyncResolver->Resolve({this, &PopupController::ProcessQueue}, true); }
    void ProcessQueue();
    void OpenNow(const Request& request);

    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    std::vector<const PopupBase*> open; // the last is on top
    std::deque<Request> queue;          // for when nothing is open
    std::deque<Request> again;          // on top, but the same one is still open
};
}
