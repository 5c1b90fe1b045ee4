/*
 * Drives the popup that explains hearts after a mistake in a lesson. The mediator copies the
 * hearts, their maximum and the timer into the view when it is enabled, and follows the events of
 * the hearts controller from then on. The popup also closes by itself once the hearts are full,
 * through the same OnClose that completes the tutorial.
 */
#include "learning/tutorials/lesson_hearts_tutorial_popup.h"
#include "engine/format.h"
#include "engine/sound/audio.h"

namespace learning {
namespace {

// Leaves the user a moment with the right answer before the popup covers it.
struct ShowAfterTheAnswer final : ui::PopupAnimation {
    ui::PopupAnimationScale scale;

    Tween AnimateShow(Panel& content) const override {
        auto& popup = dynamic_cast<Panel&>(*content.Parent());
        popup.SetProperty("waiting", true);
        // The steps run one after another: the interval passes, the property is cleared, and only
        // then does the content scale in.
        return Tween::Sequence(content)
            .AppendInterval(1)
            .AppendCallback([&popup] { popup.SetProperty("waiting", false); })
            .Append(scale.AnimateShow(content));
    }

    Tween AnimateHide(Panel& content) const override { return scale.AnimateHide(content); }
};
}

void LessonHeartsTutorialPopupView::OnViewEnable() {
    animationObject = std::make_unique<ShowAfterTheAnswer>();
    BindTorvikEvent(closeButton->OnClick, OnClose);
    Audio::Now().Play("popup");
}

void LessonHeartsTutorialPopupView::SetContent(int heartsMax) {
    heartsBarComponent->SetHeartsMax(heartsMax);
    textMessage->SetText(
        Format("You’ve made a mistake and lost one heart. Hearts below {0} will recover with time. "
               "You can continue learning for as long as you have hearts.",
               heartsMax));
}

void LessonHeartsTutorialPopupMediator::OnViewEnable() {
    EventMap->Map(HeartsEvent::Tick, this, [this](qint64 secondsLeft) { View->UpdateTimer(secondsLeft); });
    EventMap->Map(HeartsEvent::Changed, this, [this](int, int) {
        UpdateHearts();
        CloseWhenFull();
    });
    EventMap->Map(*View, ui::PopupView::OnShown, this, &LessonHeartsTutorialPopupMediator::CloseWhenFull); // it cannot close while it opens
    View->SetContent(HeartsController->HeartsMax());
    View->UpdateTimer(HeartsController->HeartSecondsLeft());
    UpdateHearts();
}

void LessonHeartsTutorialPopupMediator::UpdateHearts() {
    View->UpdateHearts(HeartsController->Hearts());
    // With full hearts there is no recovery to count down, so the timer is hidden.
    View->UpdateTimerVisibility(!HeartsController->IsMaxHearts());
}

void LessonHeartsTutorialPopupMediator::CloseWhenFull() {
    // Hearts that fill up while input is blocked do not close the popup at once; the call on
    // OnShown catches a refill that came during the opening.
    if (HeartsController->IsMaxHearts() && !View->InputBlocked()) OnClose();
}

void LessonHeartsTutorialPopupMediator::OnClose() {
    // Completing it here, also when the hearts filled up by themselves, keeps the popup from
    // opening again at the next loss.
    TutorialsController->Complete(TutorialId::Hearts);
    View->Close();
}
}
