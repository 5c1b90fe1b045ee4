/*
 * Shows the streak screen in the form that fits the occasion on which it was opened. The mediator
 * reads the day, the reward and the week strip from the controller and hands them to the view,
 * which chooses texts, buttons and effects by the context. Both buttons lead back to the mediator,
 * which runs the caller's override or hides the screen.
 */
#include "learning/streaks/view/streak_screen.h"
#include "engine/format.h"
#include "engine/sound/audio.h"
#include "services/utils/vibrations.h"

namespace learning {

void StreakScreenView::OnViewEnable() {
    BindTorvikEvent(buttonBack->OnClick, OnClose);
    BindTorvikEvent(buttonMain->OnClick, OnClose);
}

void StreakScreenView::Configure(StreakScreenContext context, int day, bool isExtended, int reward,
                                 const std::vector<StreakTimelineDayInfo>& days) {
    const bool isAfterLesson = context == StreakScreenContext::LessonComplete;
    // The reward is passed in for every context but shown only after a lesson. There a day worth
    // 20 offers "Collect Reward" and a day worth 0 "Continue"; elsewhere the button says "Got It".
    const bool isRewarded = isAfterLesson && reward > 0;
    SetTexts(day, isExtended || isAfterLesson);
    Rect().SetProperty("burning", isExtended || isAfterLesson);
    buttonBack->SetActive(context == StreakScreenContext::TopPanel);
    buttonMain->SetText(isRewarded ? "Collect Reward" : isAfterLesson ? "Continue" : "Got It");
    rewardBadge->SetActive(isRewarded);
    textReward->SetText(Format("+{0}", reward));
    timeline->SetInfo(days);
    if (isAfterLesson) Celebrate();
}

void StreakScreenView::SetTexts(int day, bool isExtended) {
    // Day 0 is tested first, so that no text speaks of a 0 day streak, whatever isExtended says.
    if (day == 0) {
        textHeader->SetText("Get Started With Your Streak!");
        textMessage->SetText("Do a lesson or a room transfer today to\nstart your streak and collect rewards!");
    } else if (isExtended) {
        textHeader->SetText(Format("{0} Day Streak!", day));
        textMessage->SetText("Way to go! Keep your streak fire burning\nto stay committed & earn more rewards!");
    } else {
        textHeader->SetText(Format("Extend Your {0} Day Streak!", day));
        textMessage->SetText("Do a lesson or a room transfer today to\nextend your streak!");
    }
}

void StreakScreenView::Celebrate() {
    Audio::Now().Play("streak");
    services::Vibrations::Vibrate(services::VibrationType::SuccessMajor);
    // The flame starts small and grows to its full size; OutBack carries it a little beyond before
    // it settles.
    flame->SetScale(0.3);
    flame->ScaleTo(1, 0.7).Ease(QEasingCurve::OutBack);
}

// After a lesson it speaks of the day that this counted for, which just after midnight is not today.
void StreakScreenMediator::OnViewEnable() {
    EventMap->Map(*View, StreakScreenView::OnClose, this, &StreakScreenMediator::OnClose);
    if (Data->Context != StreakScreenContext::LessonComplete) {
        // The update comes before the mapping, so a StateChanged sent during it does not reach
        // Show, which runs below anyway.
        StreakController->ForceUpdateStats();
        EventMap->Map(StreakEvent::StateChanged, this, &StreakScreenMediator::Show);
    }
    Show();
}

void StreakScreenMediator::Show() {
    const int day = StreakController->CurrentStreakDay();
    // Rewards are defined from day 1, so a streak that has not begun takes 0 without asking the
    // controller.
    const int reward = day > 0 ? StreakController->GetStreakReward(day) : 0;
    View->Configure(Data->Context, day, StreakController->CurrentStreakDayExtended(), reward, StreakController->GetTimelineInfos());
}

void StreakScreenMediator::OnBack() {
    // Going back works only in the context that shows the back button. With an override it does
    // nothing, and the user has to press a button.
    if (Data->Context == StreakScreenContext::TopPanel && !Data->OnCloseOverride) OnClose();
}

void StreakScreenMediator::OnClose() {
    if (Data->OnCloseOverride)
        (*Data->OnCloseOverride)();
    else
        ScreensController->Hide(ui::Screens::Streak, ui::Transition::LeftToRight);
}
}
