// Lifts what stands in it, so that the field being edited stays above the keyboard. A form needs none: its ScrollView
// ends at the keyboard.
Panel {
    property real offsetY: 36 // more room between field and keyboard
    property real animationDuration: 0.1

    view: "ui::ScreenKeyboardOffsetComponent"
    anchors.fill: parent
}
