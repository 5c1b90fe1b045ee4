// A rich label whose web and mail links open.
Label {
    view: "ui::RichTextLinkHandler"
    rich: true
}
