#pragma once
#include "engine/format.h"
#include "engine/sound/audio.h"
#include "learning/streaks/streak_controller.h"
#include "learning/streaks/streak_timeline_component.h"
#include "services/utils/vibrations.h"
#include "ui/popups/popup_mediator.h"

namespace palace {

// Celebrates the day that a recall has added to the streak. It is paid already.
class StreakExtendedInPalacePopupView final : public ui::PopupView {
public:
    void Configure(int day, int reward, const std::vector<learning::StreakTimelineDayInfo>& days) {
        textHeader->SetText(Format("{0} Day Streak!", day));
        textRewardAmount->SetText(Format("+{0}", reward));
        rewardGroup->SetActive(reward > 0);
        buttonClose->SetText(reward > 0 ? "Collect Reward" : "Continue");
        timeline->SetInfo(days);
        Audio::Now().Play("streak");
        services::Vibrations::Vibrate(services::VibrationType::SuccessMajor);
    }

private:
    void PostConstruct() override { BindTorvikEvent(buttonClose->OnClick, OnClose); }

    Widget<Label> textHeader{this, "header"}, textRewardAmount{this, "amount"};
    Widget<Panel> rewardGroup{this, "reward"};
    Widget<learning::StreakTimelineComponent> timeline{this, "timeline"};
    Widget<Button> buttonClose{this, "close"};
};

class StreakExtendedInPalacePopupMediator final : public ui::PopupMediator<StreakExtendedInPalacePopupView> {
    void OnViewEnable() override {
        const auto& streak = *StreakController;
        View->Configure(streak.CurrentStreakDay(), streak.GetCurrentStreakReward(), streak.GetTimelineInfos());
    }

    Inject<learning::IStreakController> StreakController{this};
};
}
