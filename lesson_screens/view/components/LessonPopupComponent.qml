BottomSheet {
    view: "lesson_screens::LessonPopupComponent"
    expandable: true
    offsetForLessonHeader: parent?.offsetForLessonHeader ?? 0
}
