/*
 * Wires the rating popup to the controller: its button requests a review, and either outcome
 * closes it, as do newer user data that already hold a rating. The success popup shows the
 * configured reward.
 */
#include "learning/rate_app/view/rate_app_popups.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine/format.h"
#include "engine/sound/audio.h"

namespace learning {

void RateAppPopupView::PostConstruct() {
    BindTorvikEvent(cancelButton->OnClick, OnClose);
    BindTorvikEvent(rateAppGroup->onRateApp, OnRateAppClick);
}

void RateAppPopupMediator::OnViewEnable() {
    EventMap->Map(*View, RateAppPopupView::OnRateAppClick, this, [this] { RateAppController->TryRequestingReview(*Context); });
    // The event comes for other popups too. If the last one opened isn't this one, it lies on top,
    // and the flag makes the later Close immediate.
    EventMap->Map(ui::PopupEvent::Open, this, [this](const ui::PopupBase* popup) { isHidden = popup != View->Popup(); });
    for (const auto& end : {RateAppEvent::Success, RateAppEvent::Fail})
        EventMap->Map(end, this, [this] { PopupController->Close(*View->Popup(), isHidden); });
    EventMap->Map(accounts::UserDataEvent::Overtaken, this, [this] {
        if (RateAppController->RateApp().Rated()) View->Close();
    });
    View->SetContent(RateAppGroup::Content::Prepare(ConfigController->Config().RateApp, *SupportController));
}

void RateAppSuccessPopupView::OnViewEnable() {
    title->SetText(Format("You’ve received {0} Loci Coins", ConfigController->Config().RateApp.RewardLoci));
    Audio::Now().Play("reward");
}
}
