// A field whose answer is marked right or wrong.
Field {
    view: "ui::InputFieldWithOutlineValidationComponent"
}
