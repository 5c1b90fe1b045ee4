Field {
    view: "ui::InputFieldWithError"
}
