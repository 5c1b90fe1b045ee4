/*
 * Decides when each requested popup may open and keeps account of those that are open. A request
 * opens at once or waits in one of two queues; every finished close schedules ProcessQueue for the
 * next frame, which serves the on-top requests first and then at most one ordinary one. Opening
 * and closing can call back into this class through mediators and events, so the lists are brought
 * up to date before such calls and checked again after them.
 */
#include "ui/popups/internal/popup_controller.h"
#include <QStringList>
#include <algorithm>
#include "ui/popups/generic_popup_data.h"
#include "ui/popups/popup_view.h"

namespace ui {

// Compares addresses, so callers must pass the same popup object and not a copy of it.
bool PopupController::CheckPopupOpen(const PopupBase& popup) const { return std::ranges::find(open, &popup) != open.end(); }

bool PopupController::CheckPopupOnTop(const PopupView& view) const { return !open.empty() && open.back() == view.Popup(); }

void PopupController::OpenWith(const PopupBase& popup, ControlData data, PopupBehavior behavior) {
    Request request{&popup, std::move(data)};
    switch (behavior) {
        case PopupBehavior::Default:
            // Joins the queue even when nothing is open, so it cannot overtake earlier requests.
            queue.push_back(std::move(request));
            if (open.empty()) ProcessQueue();
            break;
        case PopupBehavior::OpenOnTop:
            // The same popup cannot be open twice. Looking into onTop as well keeps the order: a
            // third request waits behind the second, even in the frame between a close and the
            // next processing.
            if (CheckPopupOpen(popup) || std::ranges::count(onTop, &popup, &Request::popup))
                onTop.push_back(std::move(request));
            else
                OpenNow(request);
            break;
        default:
            throw std::invalid_argument("Unable to process behavior: " + std::to_string(int(behavior)));
    }
}

// Waits a frame, so that no new popup opens in the middle of a close.
void PopupController::ProcessQueueNextFrame() { AsyncResolver->Resolve({this, &PopupController::ProcessQueue}, true); }

void PopupController::ProcessQueue() {
    auto isFree = [this](const Request& request) { return !CheckPopupOpen(*request.popup); };
    // Searches from the beginning after each opening, because OpenNow may change the list and the
    // old iterator would no longer hold.
    for (auto at = std::ranges::find_if(onTop, isFree); at != onTop.end(); at = std::ranges::find_if(onTop, isFree)) {
        // Taken out before it opens, so that a nested call cannot find the same request again.
        auto request = std::move(*at);
        onTop.erase(at);
        OpenNow(request);
    }
    if (!open.empty()) {
        QStringList names;
        for (auto* popup : open) names << popup->ToString();
        return Log.Debug("Queue processing cancelled. There are open popups: " + names.join(','));
    }
    if (queue.empty()) return;
    auto request = std::move(queue.front());
    queue.pop_front();
    OpenNow(request);
}

void PopupController::OpenNow(const Request& request) {
    auto& popup = *request.popup;
    // Entered before the instance exists, so a mediator that closes its popup during activation
    // finds it open.
    open.push_back(&popup);
    try {
        auto& instance = Controls->GetInstance(popup);
        ViewOf(instance).SetUp(popup);
        Controls->Activate(popup, instance, request.data);
    } catch (...) { // nothing may wait for what never opened
        std::erase(open, &popup);
        ProcessQueueNextFrame();
        throw;
    }
    ShowOnlyTopCard();
    if (CheckPopupOpen(popup)) EventMap->Dispatch(PopupEvent::Open, &popup); // its mediator may have closed it at once
}

// Its place among its siblings, after those of all above it: the greater lies in front.
static std::vector<std::ptrdiff_t> drawingOrderOf(const SceneNode* node) {
    // A path of child indexes from the root, which has an empty one. The third child of the root's
    // second child gets {1, 2}; compared element by element, it lies behind {1, 3} and {2}, and in
    // front of its parent {1}.
    if (!node->Parent()) return {};
    auto order = drawingOrderOf(node->Parent());
    const auto siblings = node->Parent()->Children();
    order.push_back(std::ranges::find(siblings, node) - siblings.begin());
    return order;
}

// Cards differ in size, and one would stick out behind the next. A popup that is no card neither hides one nor is hidden.
void PopupController::ShowOnlyTopCard() {
    std::vector<Panel*> cards;
    for (auto* popup : open)
        if (auto* instance = Controls->FindInstance(*popup); instance && instance->Property("covered").isValid()) cards.push_back(instance);
    std::ranges::sort(cards, {}, drawingOrderOf);
    // With no cards the loop does not run, so back() is never asked of an empty list.
    for (auto* card : cards) card->SetProperty("covered", card != cards.back());
}

PopupView& PopupController::ViewOf(Panel& instance) const {
    if (auto* view = instance.Get<PopupView>()) return *view;
    // An instance without a usable view is removed before the error goes out, or it would be left
    // behind.
    instance.Destroy();
    throw std::runtime_error("Popup view doesn't inherit from PopupView.");
}

void PopupController::Close(const PopupBase& popup, bool immediate) {
    if (!CheckPopupOpen(popup)) return Log.Error("Specified popup is not open: {0}", popup);
    // An ordinary close only tells the view and returns. The popup counts as open until an
    // immediate close, or one that finds no instance, gets past this line.
    if (auto* instance = immediate ? nullptr : Controls->FindInstance(popup)) return ViewOf(*instance).Close();

    // An instance that is gone already must not hold up the queue either.
    if (!Controls->Deactivate(popup)) Log.Error("Failed to deactivate popup: {0}", popup);
    if (!std::erase(open, &popup)) return; // its mediator has closed it on its way out
    ShowOnlyTopCard();
    ProcessQueueNextFrame();
    // Sent after the popup has left the list, so a listener that asks CheckPopupOpen gets false.
    EventMap->Dispatch(PopupEvent::Closed, &popup);
}

void PopupController::CloseAll(bool immediate) {
    // Walks over a copy from the top down, since Close erases from the list. The check skips
    // popups that an earlier close has taken along.
    for (auto* popup : std::vector(open.rbegin(), open.rend()))
        if (CheckPopupOpen(*popup)) Close(*popup, immediate);
}

void PopupController::Clear() {
    // Both queues are emptied before anything closes. Requests that callbacks make from here on
    // land in the fresh queues and are not dropped.
    auto waiting = std::exchange(queue, {});
    std::ranges::move(std::exchange(onTop, {}), std::back_inserter(waiting));
    CloseAll(true);
    for (const auto& [popup, data] : waiting) {
        // The popup's address tells the type of its data; only for Generic does the cast hold.
        const auto* message = popup == &Popups::Generic ? static_cast<const GenericPopupData*>(data.get()) : nullptr;
        // A message that never opened still gets its answer, None, so its owner is not left
        // waiting. Closed follows for each waiting request, though no Open came before it.
        if (message && message->OnClosed) (*message->OnClosed)(GenericPopupButton::None);
        EventMap->Dispatch(PopupEvent::Closed, popup);
    }
}
}
