/*
 * Runs the menu that opens over a lesson. Enabling it maps the view's events, pauses the lesson
 * and fills the view from the current lesson, its module and the running step. After that each
 * press either opens another screen, moves within the lesson or leaves it. Restarting and exiting
 * first go through a shared confirmation popup.
 */
#include "lesson_screens/view/menu/lessons_menu_screen_mediator.h"
#include "services/storage/load_pictures.h"
#include "ui/popups/generic_popup_data.h"

namespace lesson_screens {

using ui::Screens;
using ui::Transition;

void LessonsMenuScreenMediator::OnViewEnable() {
    using Self = LessonsMenuScreenMediator;
    // Hears turns of the device that happen while the menu is open.
    EventMap->Map(DeviceEvent::ScreenOrientationChanged, this, [this](DeviceScreenOrientation to) { View->UpdateOrientation(to); });
    EventMap->Map(*View, LessonsMenuScreenView::OnResume, this, &Self::OnResume);
    EventMap->Map(*View, LessonsMenuScreenView::OnBackToPreviousStep, this, &Self::OnBackToPreviousStep);
    EventMap->Map(*View, LessonsMenuScreenView::OnNumbersCheatsheet, this, &Self::OnNumbersCheatsheet);
    EventMap->Map(*View, LessonsMenuScreenView::OnRestartLesson, this, &Self::OnRestartLesson);
    EventMap->Map(*View, LessonsMenuScreenView::OnSettings, this, &Self::OnSettings);
    EventMap->Map(*View, LessonsMenuScreenView::OnSupport, this, &Self::OnSupport);
    EventMap->Map(*View, LessonsMenuScreenView::OnExitLesson, this, &Self::OnExitLesson);
    // Its counterpart is the Unpause in OnResume.
    LessonController->Pause();
    UpdateView();
    // The mapped event reports later turns only, so the present orientation is handed over once by
    // hand.
    View->UpdateOrientation(DeviceController->DeviceScreenOrientation());
}

void LessonsMenuScreenMediator::UpdateView() {
    const auto* lesson = LessonController->CurrentLesson();
    // Without a lesson the module is null too, so the single check below covers both, and both
    // pointers may be used after it.
    const auto* module = lesson ? ModulesController->TryGetModuleByLesson(*lesson) : nullptr;
    if (!module) throw std::logic_error("Cannot find the current module!");
    const auto step = LessonController->CurrentStepRuntime();
    // A timed step that is already completed counts as untimed, so the timer label shows only
    // while time still matters.
    View->SetContent({.moduleTitle = module->userTitle,
                      .lessonTitle = lesson->UserTitle,
                      .lessonNumber = lesson->Number,
                      .currentStep = step->Step.Number,
                      .stepsCount = LessonController->CurrentLessonStepsCount(),
                      .lessonsInModule = int(module->lessons.size()),
                      .isTimed = step->HasTimer() && !step->IsCompleted()});
    View->SetBackPreviousStepEnabled(LessonController->CheckPrevStepAvailable());
    // These settings belong to the palace, so their button is there only while the user is in one.
    View->SetSettingsAvailable(PalacePresence->IsInMemoryPalace());
    // The picture arrives through a callback, apart from the texts set above. One url is
    // requested, so index 0 is the module's picture.
    services::loadPictures(*StorageController, {module->imageUrl}, this,
                           [this](const std::vector<Image>& pictures) { View->SetModuleImage(pictures[0]); });
}

void LessonsMenuScreenMediator::OnResume() {
    // The menu is hidden before the lesson runs on, so the step doesn't resume underneath it.
    ScreensController->Hide(Screens::LessonMenu);
    LessonController->Unpause();
}

void LessonsMenuScreenMediator::OnBackToPreviousStep() {
    ScreensController->Hide(Screens::LessonMenu);
    LessonController->PrevStep();
}

void LessonsMenuScreenMediator::OnNumbersCheatsheet() {
    // The direction follows the layout: from the top when horizontal, from the right otherwise.
    // IsHorizontal gives what the view was last told, not a fresh reading of the device.
    ScreensController->Show(Screens::PegList, View->IsHorizontal() ? Transition::TopToBottom : Transition::RightToLeft);
}

void LessonsMenuScreenMediator::OnSettings() {
    // Asks explicitly to be opened on top, unlike the peg list and the support screen, which leave
    // the behaviour at its default.
    ScreensController->Show(Screens::MindPalaceSettings, Transition::BottomToTop, ui::ScreenBehavior::OpenOnTop);
}

void LessonsMenuScreenMediator::OnSupport() { ScreensController->Show(Screens::Support, Transition::RightToLeft); }

void LessonsMenuScreenMediator::OnRestartLesson() {
    // The true marks the loss of progress. The start context is read inside the lambda, thus at
    // the moment of confirming and not when the popup opens.
    Confirm("Do you want to restart this lesson?", "Your progress will be lost.", "Restart", true,
            [this] { LessonController->Restart(LessonController->CurrentLessonStartContext()); });
}

void LessonsMenuScreenMediator::OnExitLesson() {
    // Passes false, so this popup is not marked as a loss the way the restart is.
    Confirm("Do you want to exit this lesson?", "You haven't finished this lesson yet.", "Exit", false,
            [this] { LessonController->Quit(); });
}

// Shared by restarting and exiting. The action runs only if the popup is closed with Ok; closing
// it with Cancel drops the action and leaves the menu as it was.
void LessonsMenuScreenMediator::Confirm(const QString& question, const QString& message, const QString& label, bool loses,
                                        std::function<void()> onConfirmed) {
    using enum ui::GenericPopupButton;
    auto data = ui::GenericPopupData::New(question, message).SetButtons(Ok | Cancel).SetOkLabel(label).SetCancelLabel("Cancel");
    if (loses) data.SetYesLoses();
    // onConfirmed is captured by value, since a reference to the parameter would dangle once
    // Confirm has returned.
    data.OnClose({this, [onConfirmed](ui::GenericPopupButton button) {
                      if (button == Ok) onConfirmed();
                  }});
    PopupController->Open(ui::Popups::Generic, data, ui::PopupBehavior::OpenOnTop);
}
}
