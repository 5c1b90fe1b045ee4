/*
 * Declares the streak screen as a view that draws what it is given and a mediator that feeds and
 * closes it. Both buttons of the view raise the same OnClose event, so the view does not know
 * where closing leads. The mediator configures the view when it is enabled and, except after a
 * lesson, again on each change of the streak's state.
 */
#pragma once
#include "learning/streaks/streak_controller.h"
#include "learning/streaks/streak_screen_data.h"
#include "learning/streaks/streak_timeline_component.h"
#include "ui/screens/screen_mediator.h"

namespace learning {

class StreakScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnClose{type<StreakScreenView>, "OnClose"};
    /* May be called again on an open screen, but in the LessonComplete context each call plays the
       celebration anew. */
    void Configure(StreakScreenContext context, int day, bool isExtended, int reward, const std::vector<StreakTimelineDayInfo>& days);

private:
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
    void SetTexts(int day, bool isExtended);
    void Celebrate();

    Widget<Button> buttonBack{this, "back"};
    Widget<Button> buttonMain{this, "main"};
    Widget<Label> textHeader{this, "header"};
    Widget<Label> textMessage{this, "message"};
    Widget<Panel> flame{this, "flame"};
    Widget<Panel> rewardBadge{this, "reward"};
    Widget<Label> textReward{this, "rewardAmount"};
    Widget<StreakTimelineComponent> timeline{this, "timeline"};
};

class StreakScreenMediator final : public ui::ScreenMediator<StreakScreenView> {
    void OnViewEnable() override;
    void OnBack() override;
    void OnClose();
    void Show();

    Inject<StreakScreenData> Data{this};
    Inject<IStreakController> StreakController{this};
};
}
