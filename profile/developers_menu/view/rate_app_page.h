/*
 * Lets a developer trigger and reset the rate-app feature and see what is stored about it. The
 * view shows three labels from the user's rate-app data and sends two events. The mediator redraws
 * the labels on enable, after a reset and whenever the controller reports success or a reward.
 */
#pragma once
#include <QDateTime>
#include "engine/format.h"
#include "learning/rate_app/rate_app_controller.h"
#include "profile/developers_menu/view/developers_page.h"

namespace profile {

class DevelopersMenuRateAppScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuRateAppScreenView>;
    inline static constexpr Event<bool> OnTrigger{owner, "OnTrigger"}; // with the app's own popup, or without
    inline static constexpr Event<> OnReset{owner, "OnReset"};

    // Rating and reward are checked separately, so a user who has rated but got no reward sees a
    // time in the first label and "Not Rewarded" in the other two. Timestamps and the amount are
    // read only behind their flag, so an unset value is not shown as a date.
    void SetRateAppData(const accounts::UserRateApp& data) {
        // Takes seconds since the Unix epoch and prints them in UTC, not local time: 0 would read
        // "00:00:00 1.01.1970".
        const auto moment = [](qint64 at) { return Format("{0:HH:mm:ss d.MM.yyyy}", QDateTime::fromSecsSinceEpoch(at, Qt::UTC)); };
        labelRatedAt->SetText("Rated at: " + (data.Rated() ? moment(data.RateTimestamp()) : "Not Rated"));
        labelRewardedAt->SetText("Rewarded at: " + (data.Rewarded() ? moment(data.RewardTimestamp()) : "Not Rewarded"));
        labelReward->SetText("Reward: " + (data.Rewarded() ? Format("{0} Loci", data.RewardLoci()) : "Not Rewarded"));
    }

private:
    Widget<Label> labelRatedAt{this, "labelRatedAt"}, labelRewardedAt{this, "labelRewardedAt"}, labelReward{this, "labelReward"};
    Widget<Button> buttonTrigger{this, "buttonTrigger"}, buttonTriggerPopup{this, "buttonTriggerPopup"}, buttonReset{this, "buttonReset"};

    void BindWidgets() override {
        // Both trigger buttons raise the same event; the fixed bool is what tells Trigger which
        // route to take.
        BindTorvikEvent(buttonTrigger->OnClick, OnTrigger, false);
        BindTorvikEvent(buttonTriggerPopup->OnClick, OnTrigger, true);
        BindTorvikEvent(buttonReset->OnClick, OnReset);
    }
};

class DevelopersMenuRateAppScreenMediator final : public DevelopersPageMediator<DevelopersMenuRateAppScreenView> {
    using Page = DevelopersMenuRateAppScreenView;
    Inject<learning::IRateAppController> RateAppController{this};

    void OnViewEnable() override {
        // A trigger only starts the process, so its outcome reaches the labels through these two
        // events.
        for (const auto& event : {learning::RateAppEvent::Success, learning::RateAppEvent::Rewarded})
            EventMap->Map(event, this, [this] { Refresh(); });
        OnView(Page::OnTrigger, [this](bool withPopup) { Trigger(withPopup); });
        OnView(Page::OnReset, [this] { Reset(); });
        Refresh();
    }

    void Refresh() { View->SetRateAppData(RateAppController->RateApp()); }

    // With the popup, availability is checked first and the app's popup is opened; without it, a
    // review is requested directly. Each test includes withPopup, so a refused popup does not fall
    // back to the direct request but goes on to the message. The text then reads "Rate App popup
    // not triggered" or "Rate App not triggered".
    void Trigger(bool withPopup) {
        constexpr auto context = learning::RateAppContext::DevMenu;
        if (withPopup && RateAppController->CheckPopupAvailable(context)) return PopupController->Open(ui::Popups::RateAppPopup, context);
        if (!withPopup && RateAppController->TryRequestingReview(context)) return;
        Tell("Rate App", Format("Rate App{0} not triggered.\n\nPossible reasons:\n- app already rated", withPopup ? " popup" : ""));
    }

    // Stops early when nothing has been rated. The explicit Refresh is needed because the mapped
    // events cover success and reward, not a reset.
    void Reset() {
        if (!RateAppController->RateApp().Rated()) return Tell("Rate App", "There is nothing to reset.");
        RateAppController->Reset();
        Refresh();
        Tell("Rate App", "Feature reset successfully.");
    }
};
}
