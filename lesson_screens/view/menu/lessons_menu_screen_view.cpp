/*
 * Turns button presses into the view's own events and writes the menu's content into the widgets.
 * All the texts arrive in one struct, and its numbers also decide which labels are visible. The
 * orientation is kept as a property of the root rect and not as a field.
 */
#include "lesson_screens/view/menu/lessons_menu_screen_view.h"
#include "engine/format.h"

namespace lesson_screens {

void LessonsMenuScreenView::OnViewEnable() {
    // OnViewDisable undoes these bindings, so opening the menu again doesn't make a press count
    // twice.
    BindTorvikEvent(buttonResume->OnClick, OnResume);
    BindTorvikEvent(buttonBackToPreviousStep->OnClick, OnBackToPreviousStep);
    BindTorvikEvent(buttonNumbersCheatsheet->OnClick, OnNumbersCheatsheet);
    BindTorvikEvent(buttonRestartLesson->OnClick, OnRestartLesson);
    BindTorvikEvent(buttonSettings->OnClick, OnSettings);
    BindTorvikEvent(buttonSupport->OnClick, OnSupport);
    BindTorvikEvent(buttonExitLesson->OnClick, OnExitLesson);
}

void LessonsMenuScreenView::SetContent(const LessonsMenuContent& content) {
    textModuleTitle->SetText(content.moduleTitle);
    textLessonTitle->SetText(content.lessonTitle);
    // In a module with a single lesson the title is written but stays hidden.
    textLessonTitle->SetActive(content.lessonsInModule > 1);
    textLessonNumber->SetText(QString::number(content.lessonNumber));
    // Numbers start at 1; the struct's default of 0 hides the label.
    textLessonNumber->SetActive(content.lessonNumber >= 1);
    textStepsProgress->SetText(Format("{0}/{1}", content.currentStep, content.stepsCount));
    // Step 3 of 12 gives 0.25. The cast avoids an integer division, and max keeps the divisor at 1
    // when there are no steps.
    slider->SetValue(double(content.currentStep) / std::max(content.stepsCount, 1));
    textTimer->SetActive(content.isTimed);
}

void LessonsMenuScreenView::UpdateOrientation(DeviceScreenOrientation orientation) {
    using enum DeviceScreenOrientation;
    // Anything but the two portrait values counts as horizontal.
    Rect().SetProperty("horizontal", orientation != Portrait && orientation != PortraitUpsideDown);
}
}
