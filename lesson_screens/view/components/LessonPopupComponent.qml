BottomSheet {
    view: "lesson_screens::LessonPopupComponent"
    expandable: true
}
