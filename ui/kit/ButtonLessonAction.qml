// A step's side button, with an `icon`, a `text` or both.
Button {
    view: "ui::ButtonLessonAction"
    kind: "light"
}
