// The main button of a step. Its view gives it its text.
Button {
    property bool usable: interactable // as it looks: a press may first end an edit, which switches it

    view: "ui::LessonButtonComponent"
    activeFocusOnTab: usable || activeFocus
    text: "Check"
    dimmed: !usable && !loading
    trailingIcon: usable ? "arrow-right" : ""
}
