/*
 * Fills the popup from the streak controller with the current day, its reward and the timeline,
 * then plays a sound and vibrates once per opening.
 */
#include "palace/visit/view/streak_extended_in_palace_popup.h"
#include "engine/format.h"
#include "engine/sound/audio.h"
#include "services/utils/vibrations.h"

namespace palace {

void StreakExtendedInPalacePopupView::Configure(int day, int reward, const std::vector<learning::StreakTimelineDayInfo>& days) {
    textHeader->SetText(Format("{0} Day Streak!", day));
    textRewardAmount->SetText(Format("+{0}", reward));
    // A day without a reward hides the group and offers Continue; a reward of 5 shows +5 and
    // Collect Reward.
    rewardGroup->SetActive(reward > 0);
    buttonClose->SetText(reward > 0 ? "Collect Reward" : "Continue");
    timeline->SetInfo(days);
    Audio::Now().Play("streak");
    services::Vibrations::Vibrate(services::VibrationType::SuccessMajor);
}

void StreakExtendedInPalacePopupMediator::OnViewEnable() {
    const int day = StreakController->CurrentStreakDay();
    View->Configure(day, StreakController->GetStreakReward(day), StreakController->GetTimelineInfos());
}
}
