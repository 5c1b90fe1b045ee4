// A button that sends a request.
Button {
    view: "ui::ButtonWithLoadingState"
}
