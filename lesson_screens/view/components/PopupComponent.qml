BottomSheet {
    view: "lesson_screens::PopupComponent"
}
