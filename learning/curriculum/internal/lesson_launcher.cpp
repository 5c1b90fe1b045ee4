/*
 * Chooses between a popup for missing hearts, the offer to resume a half-done lesson, and a plain
 * start.
 */
#include "learning/curriculum/internal/lesson_launcher.h"
#include "learning/hearts/not_enough_hearts_popup_mode.h"
#include "learning/lessons/lesson_resume_popup_data.h"

namespace learning {

void LessonLauncher::Launch(const records::Lesson& lesson) {
    constexpr auto context = LessonStartContext::MicroLessonsList;
    // Hearts come first: without them, even a lesson that could be resumed leads to the popup
    // about hearts.
    if (HeartsController->IsNoHearts())
        PopupController->Open(ui::Popups::NotEnoughHearts, NotEnoughHeartsPopupMode::StartingLesson, ui::PopupBehavior::OpenOnTop);
    else if (LessonController->CheckLessonStartedButNotComplete(lesson))
        PopupController->Open(ui::Popups::LessonResume, {LessonController->GetInterruptedLessonInfo(lesson), context});
    else
        LessonController->Start(&lesson, context);
}
}
