/*
 * A popup with one button for each outcome of a review. Finish just closes it and leaves the data
 * untouched, while the other button goes through the mediator, which marks the data as failed
 * first.
 */
#pragma once
#include "ui/popups/popup_mediator.h"

namespace learning {

struct ReviewPanelData {
    bool failed = false; // to be read once the panel has closed
};

inline const ui::Popup<ReviewPanelData> ReviewPanel{"ReviewPanel", {"ReviewPanel", ui::RootLayer::CanvasPopups00Expand}};

// Stands in for the marketplace's own dialogue.
class ReviewPanelView final : public ui::PopupView {
public:
    inline static constexpr Event<> OnFail{type<ReviewPanelView>, "OnFail"};

private:
    Widget<Button> buttonFinish{this, "buttonFinish"}, buttonFail{this, "buttonFail"};

    void PostConstruct() override {
        BindTorvikEvent(buttonFinish->OnClick, OnClose);
        BindTorvikEvent(buttonFail->OnClick, OnFail);
    }
};

class ReviewPanelMediator final : public ui::PopupMediator<ReviewPanelView> {
    Inject<ReviewPanelData> Data{this};
    void OnViewEnable() override { EventMap->Map(*View, ReviewPanelView::OnFail, this, &ReviewPanelMediator::OnFail); }

    void OnFail() {
        // A press that arrives while input is blocked must not change the outcome.
        if (View->InputBlocked()) return;
        // Set before Close, since the opener reads it once the panel is gone.
        Data->failed = true;
        View->Close();
    }
};
}
