#include "ui/popups/internal/popup_controller.h"
#include <algorithm>

namespace ui {

bool PopupController::CheckPopupOpen(const PopupBase& popup) const { return std::find(open.begin(), open.end(), &popup) != open.end(); }

void PopupController::Open(const PopupBase& popup, std::shared_ptr<void> data, PopupBehavior behavior) {
    Request request{&popup, std::move(data)};
    if (behavior == PopupBehavior::OpenOnTop) {
        if (CheckPopupOpen(popup))
            again.push_back(std::move(request));
        else
            OpenNow(request);
        return;
    }
    queue.push_back(std::move(request));
    if (open.empty()) ProcessQueue();
}
void PopupController::ProcessQueue() {
    for (auto& request : std::exchange(again, {}))
        if (CheckPopupOpen(*request.popup))
            again.push_back(request);
        else
            OpenNow(request);
    if (!open.empty() || queue.empty()) return;
    auto request = std::move(queue.front());
    queue.pop_front();
    OpenNow(request);
}
void PopupController::OpenNow(const Request& request) {
    auto& popup = *request.popup;
    open.push_back(&popup);
    try {
        auto& panel = GetInstance(popup);
        auto* view = panel.Get<PopupView>();
        if (!view) {
            panel.Destroy();
            throw std::runtime_error("Popup view doesn't inherit from PopupView.");
        }
        view->Popup = &popup;
        panel.MoveToFront();
        Activate(panel, popup.dataType, request.data);
    } catch (...) { // nothing may wait for what never opened
        std::erase(open, &popup);
        if (open.empty() && !queue.empty()) OnClosed(nullptr);
        throw;
    }
    EventMap->Dispatch(PopupEvent::Open, &popup);
}

void PopupController::Close(const PopupBase& popup, bool immediate) {
    if (!CheckPopupOpen(popup)) return;
    auto* panel = FindInstance(popup);
    auto* view = panel ? panel->Get<PopupView>() : nullptr;
    if (!immediate && view) return view->Close();
    Deactivate(popup);
    std::erase(open, &popup);
    EventMap->Dispatch(PopupEvent::Closed, &popup);
}
void PopupController::CloseAll(bool immediate) {
    auto all = open;
    for (auto i = all.rbegin(); i != all.rend(); ++i) Close(**i, immediate);
}
}
