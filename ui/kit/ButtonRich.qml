Button {
    view: "ui::ButtonRich"
}
