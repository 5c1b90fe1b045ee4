LessonMultipleChoiceScreen {
    view: "lesson_screens::LessonCategoriseScreenView"
}
