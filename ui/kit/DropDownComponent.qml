DropDown {
    view: "ui::DropDownComponent"
}
