/*
 * Asks whether to go on with an unfinished lesson or test, and passes on the answer. The view
 * shows the step reached, while the mediator turns a button press or a close into one result
 * through Choose. When an attempt is updated while the popup is open, it is refreshed, or
 * cancelled if its lesson can't be resumed any more.
 */
#include "lesson_screens/view/resume/lesson_resume_popup.h"
#include "engine/format.h"

namespace lesson_screens {

void LessonResumePopupView::SetValues(const records::Lesson& lesson, int stepIndex, int stepsCount, bool isTestModule) {
    popupText->SetText(isTestModule ? "Test you haven’t finished yet:" : "Lesson you haven’t finished yet:");
    // A test has its number hidden. The text is still set below but isn't seen.
    numberObject->SetActive(!isTestModule);
    numberText->SetText(QString::number(lesson.Number));
    titleText->SetText(lesson.UserTitle);
    // Keeps the step within the count: index 7 of 5 steps reads "Step 5/5" and fills the bar.
    const int reached = std::min(stepIndex, stepsCount);
    stepText->SetText(Format("Step {0}/{1}", reached, stepsCount));
    // With 3 of 4 steps the bar stands at 0.75. Without steps it stays at 0 instead of dividing by
    // 0.
    progressSlider->SetValue(stepsCount > 0 ? double(reached) / stepsCount : 0);
}

void LessonResumePopupView::OnViewEnable() {
    BindTorvikEvent(resumeButton->OnClick, OnResume);
    BindTorvikEvent(restartButton->OnClick, OnRestart);
    BindTorvikEvent(closeButton->OnClick, OnClose);
}

void LessonResumePopupMediator::OnViewEnable() {
    EventMap->Map(*View, LessonResumePopupView::OnResume, this, [this] { Choose(learning::LessonResumeResult::Resume); });
    EventMap->Map(*View, LessonResumePopupView::OnRestart, this, [this] { Choose(learning::LessonResumeResult::Start); });
    // The event's arguments are ignored, so an update to another lesson also triggers a check,
    // which then just shows the same values again.
    EventMap->Map(learning::LessonEvent::AttemptUpdated, this, [this](const auto&) { FollowOtherDevices(); });
    ShowLesson();
}

void LessonResumePopupMediator::FollowOtherDevices() {
    const auto* lesson = Lesson();
    // A lesson that is gone or no longer half done closes the popup as a cancel, so ShowLesson
    // isn't asked to show it.
    lesson && LessonController->CheckLessonStartedButNotComplete(*lesson) ? ShowLesson() : OnClose();
}

void LessonResumePopupMediator::ShowLesson() {
    const auto* lesson = Lesson();
    const auto attempt = LessonController->GetAttempt(Data->InterruptionInfo.LessonID);
    if (!lesson || !attempt) throw std::logic_error("There is no such lesson to resume");
    // The result needs no null check, since Lesson() has just found the lesson through this same
    // module.
    const bool isTest = ModulesController->GetModuleInfo(Data->InterruptionInfo.ModuleID)->ModuleType == records::ModuleType::TEST;
    View->SetValues(*lesson, attempt->StepIndex, attempt->StepsCount, isTest);
}

// The lesson begins a frame later, when whoever opened the popup has heard the choice.
void LessonResumePopupMediator::Choose(learning::LessonResumeResult result) {
    // Only the first choice counts. The flag is set before Close, so if closing leads back into
    // OnClose, the cancel that follows is dropped.
    if (std::exchange(isChosen, true)) return;
    View->Close();
    if (result == learning::LessonResumeResult::Resume) AsyncResolver->Resolve({this, &LessonResumePopupMediator::Resume}, true);
    if (result == learning::LessonResumeResult::Start) AsyncResolver->Resolve({this, &LessonResumePopupMediator::Restart}, true);
    // The callback is optional. It hears of a cancel as well, for which no lesson is scheduled
    // above.
    if (Data->OnResult) (*Data->OnResult)(result);
}

const records::Lesson* LessonResumePopupMediator::Lesson() const {
    const auto* module = ModulesController->GetModuleInfo(Data->InterruptionInfo.ModuleID);
    return module ? module->GetLesson(Data->InterruptionInfo.LessonID) : nullptr;
}
}
