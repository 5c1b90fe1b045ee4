// A picture to which code gives an image for each theme.
Picture {
    view: "ui::RuntimeImageThemeUpdater"
}
