/*
 * Drives the portrait header: title, progress through the steps, the step's timer with its warning
 * sound, and the button to the previous step. The mediator fills the view once in PostConstruct;
 * ticks and pauses then arrive as events. A tick stores the seconds left, and OnPause reads them
 * to tell whether the warning is running. The view remembers whether the sound is on, so repeated
 * requests do not restart it.
 */
#include "lesson_screens/view/header/lesson_header_portrait.h"
#include "engine/format.h"
#include "engine/sound/audio.h"
#include "lesson_screens/view/components/clock_time.h"
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void LessonHeaderPortraitScreenView::PostConstruct() {
    BindTorvikEvent(buttonBackToPreviousStep->OnClick, OnBackToPreviousStep);
    LessonHeaderView::PostConstruct();
}

QString LessonHeaderPortraitScreenView::PhoneTitle(QString title) {
    // Titles under 16 characters stay on one line. In longer ones the first blank from index 12 on
    // becomes the line break, or else the first blank of all; without a blank the title comes back
    // unchanged. "Introduction to Memory" has a blank at index 12 and splits into "Introduction"
    // and "to Memory".
    if (title.size() < 16) return title;
    auto blank = title.indexOf(' ', 12);
    if (blank < 0) blank = title.indexOf(' ');
    if (blank >= 0) title[blank] = '\n';
    return title;
}

void LessonHeaderPortraitScreenView::SetElements(const QString& title, int lessonNumber, int currentStep, int stepsCount, bool hasTimer) {
    textLessonTitle->SetText(title);
    textLessonTitlePhone->SetText(PhoneTitle(title));
    textLessonNumber->SetText(QString::number(lessonNumber));
    textLessonNumber->SetActive(lessonNumber >= 1);
    textStepsProgress->SetText(Format("Step {0}/{1}", currentStep, stepsCount));
    timerObject->SetActive(hasTimer);
    // It goes on from where the last screen's stood, when this one has slid in.
    const double perStep = 1. / std::max(stepsCount, 1);
    // Step 3 of 4 starts at 0.5 and fills to 0.75. A count of 0 is taken as 1, which avoids a
    // division by zero.
    slider->SetValue((currentStep - 1) * perStep);
    slider->FillTo(currentStep * perStep, 0.25).Delay(0.15);
}

void LessonHeaderPortraitScreenView::SetSeconds(int seconds) {
    const ClockTime time(seconds);
    textTimerMinutes->SetText(time.minutes);
    textTimerSeconds->SetText(time.seconds);
    timerObject->SetProperty("secondsLeft", seconds);
    if (seconds < 1) ui::shake(*timerObject);
}

// The sound is an even ticking that lasts as long as the warning, so after a pause it may as well begin anew.
void LessonHeaderPortraitScreenView::SetCountdownSound(SoundBehaviour behaviour) {
    const bool on = behaviour == SoundBehaviour::Play || behaviour == SoundBehaviour::Resume;
    // The exchange stores the new state and returns the old one, so Audio is called on a change
    // alone. Pause and Stop both count as off and stop the clip alike.
    if (std::exchange(isSounding, on) == on) return;
    on ? Audio::Now().Play("countdown") : Audio::Now().Stop("countdown");
}

void LessonHeaderPortraitScreenMediator::PostConstruct() {
    LessonHeaderMediator::PostConstruct();
    const auto& lesson = *LessonController->CurrentLesson();
    const auto& step = stepRuntime->Step;
    View->SetElements(lesson.UserTitle, lesson.Number, step.Number, LessonController->CurrentLessonStepsCount(), step.HasTimer());
    if (step.HasTimer()) View->SetSeconds(step.TimeLimit);
    if (const auto* module = ModulesController->TryGetModuleByLesson(lesson)) View->SetPicture(module->imageUrl);
}

void LessonHeaderPortraitScreenMediator::OnViewEnable() {
    using Self = LessonHeaderPortraitScreenMediator;
    // OnViewDisable leaves OnPause mapped, and without this it would be mapped twice. It has to
    // come before the base call, whose mappings it would otherwise drop.
    EventMap->UnmapAll();
    EventMap->Map(*View, LessonHeaderPortraitScreenView::OnBackToPreviousStep, this, &Self::GoBack);
    EventMap->Map(learning::LessonEvent::OnTimerTick, this, &Self::OnTimerTick);
    EventMap->Map(learning::LessonEvent::OnPause, this, &Self::OnPause);
    LessonHeaderMediator::OnViewEnable();
}

// Behind the menu, the countdown's sound still follows the lesson.
void LessonHeaderPortraitScreenMediator::OnViewDisable() {
    LessonHeaderMediator::OnViewDisable();
    EventMap->Map(learning::LessonEvent::OnPause, this, &LessonHeaderPortraitScreenMediator::OnPause);
}

void LessonHeaderPortraitScreenMediator::UpdateButtons() {
    View->SetBackPreviousStepEnabled(LessonController->CheckPrevStepAvailable());
    LessonHeaderMediator::UpdateButtons();
}

void LessonHeaderPortraitScreenMediator::OnTimerTick(int secondsLeft) {
    lastTimerSeconds = secondsLeft;
    View->SetSeconds(secondsLeft);
    // From 5 seconds down to 1 each tick asks for the sound, and the view ignores the repeats; at
    // 0 it stops.
    if (secondsLeft <= WarningSeconds) View->SetCountdownSound(secondsLeft < 1 ? SoundBehaviour::Stop : SoundBehaviour::Play);
}

void LessonHeaderPortraitScreenMediator::OnPause(bool paused) {
    // Before the first tick the stored value is the largest int, so a pause then ends here too.
    if (lastTimerSeconds > WarningSeconds || lastTimerSeconds < 1) return;
    // Once the step is answered, the end of a pause leaves the sound off.
    if (paused)
        View->SetCountdownSound(SoundBehaviour::Pause);
    else if (!stepRuntime->IsAnswered())
        View->SetCountdownSound(SoundBehaviour::Resume);
}
}
