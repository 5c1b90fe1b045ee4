/*
 * Declares the view and the mediator of a timed step. The view passes seconds on to its countdown
 * widget, while the mediator owns the running calls. The main button and the way back stay shut
 * until the step is finished.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "lesson_screens/internal/lesson_countdown.h"
#include "lesson_screens/view/components/countdown_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/films_and_words.h"

namespace lesson_screens {

class LessonTimerScreenView final : public LessonStepScreenView {
public:
    void UpdateTimer(int seconds, double length) { countdown->Show(seconds, length); }

private:
    Widget<CountdownComponent> countdown{this, "countdown"};
};

class LessonTimerScreenMediator final : public LessonStepScreenMediator<LessonTimerScreenView, records::LessonStepDataTimer> {
    // Two ticks a second against a display of whole seconds keep a change from showing more than
    // about half a second late.
    static constexpr double TickInterval = 0.5, OfferDelay = 4;
    static constexpr int TooShortForAnOffer = 5;

    bool HasCorrectStatement() const override { return false; }
    bool BackButtonEnabled() const override { return IsFinished(); }
    void OnAwake() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFinished() override { View->SetMainButtonActive(true); }
    void OnNextStepSet() override { Countdown->Clear(); }

    // No answer becomes -1, so OnEnabled and OfferNotification treat it as time that is up. Tick
    // asks the countdown itself, because there no answer means to do nothing.
    int SecondsLeft() const { return Countdown->TryGetSecondsLeft(StepData.Time).value_or(-1); }
    void Tick();
    void TimeIsUp();
    void OfferNotification();
    void OnAppPause(bool paused);

    Inject<IEventMap> LastingEventMap{this}; // also while the menu covers the step
    Inject<LessonCountdown> Countdown{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<ui::IPopupController> PopupController{this};
    // Kept so that OnDisabled can cancel both calls.
    IAsyncResolver::CallId callId = IAsyncResolver::DefaultCallId, notificationsCallId = IAsyncResolver::DefaultCallId;
};
}
