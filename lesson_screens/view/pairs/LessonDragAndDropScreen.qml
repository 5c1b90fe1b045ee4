DragAndDropPage {
    view: "lesson_screens::LessonDragAndDropScreenView"
    pictures: true
}
