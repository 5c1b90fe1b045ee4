// A label to which code gives a text for each theme.
Label {
    view: "ui::TextWithTextThemeUpdater"
}
