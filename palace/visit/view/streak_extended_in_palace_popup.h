/*
 * Shows the streak's day, its reward and timeline in a popup whose one button only closes it.
 */
#pragma once
#include "learning/streaks/streak_controller.h"
#include "learning/streaks/streak_timeline_component.h"
#include "ui/popups/popup_mediator.h"

namespace palace {

// Celebrates the day that a recall has added to the streak. It is paid already.
class StreakExtendedInPalacePopupView final : public ui::PopupView {
public:
    // Meant to be called once per opening, since it also plays the sound and vibrates; a second
    // call would repeat both.
    void Configure(int day, int reward, const std::vector<learning::StreakTimelineDayInfo>& days);

private:
    void PostConstruct() override { BindTorvikEvent(buttonClose->OnClick, OnClose); }

    Widget<Label> textHeader{this, "header"}, textRewardAmount{this, "amount"};
    Widget<Panel> rewardGroup{this, "reward"};
    Widget<learning::StreakTimelineComponent> timeline{this, "timeline"};
    Widget<Button> buttonClose{this, "close"};
};

class StreakExtendedInPalacePopupMediator final : public ui::PopupMediator<StreakExtendedInPalacePopupView> {
    void OnViewEnable() override;

    Inject<learning::IStreakController> StreakController{this};
};
}
