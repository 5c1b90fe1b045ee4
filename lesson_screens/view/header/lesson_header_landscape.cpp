/*
 * Fills the landscape header with the current lesson's title and number, and opens the menu a
 * moment after the click.
 */
#include "lesson_screens/view/header/lesson_header_landscape.h"

namespace lesson_screens {

void LessonHeaderLandscapeScreenView::SetElements(const QString& title, int lessonNumber) {
    textLessonTitle->SetText(title);
    // A negative number shows as "*", while 0 still shows as "0".
    textLessonNumber->SetText(lessonNumber < 0 ? "*" : QString::number(lessonNumber));
}

void LessonHeaderLandscapeScreenMediator::PostConstruct() {
    LessonHeaderMediator::PostConstruct();
    const auto& lesson = *LessonController->CurrentLesson();
    View->SetElements(lesson.UserTitle, lesson.Number);
}

void LessonHeaderLandscapeScreenMediator::OnMenu() {
    // ShowMenu looks at IsScreenAtRest when the delay is over, so a popup opened in between keeps
    // the menu shut.
    AsyncResolver->DelayedCall({this, [this] { ShowMenu(); }}, ShowScreenFromLandscapeModeTimeout);
}
}
