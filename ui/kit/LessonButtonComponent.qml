// The main button of a step. Its view gives it its text.
Button {
    view: "ui::LessonButtonComponent"
    text: "Check"
    trailingIcon: interactable ? "arrow-right" : ""
}
