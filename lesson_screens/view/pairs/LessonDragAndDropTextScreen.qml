DragAndDropPage {
    view: "lesson_screens::LessonDragAndDropTextScreenView"
}
