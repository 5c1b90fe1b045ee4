import QtQuick

// Where a page's content goes: the column in the middle, inside the margins, clear of the safe area and the keyboard.
Item {
    property real margin: Look.margin

    anchors {
        top: parent.top
        bottom: parent.bottom
        horizontalCenter: parent.horizontalCenter
        topMargin: Device.safeTop
        bottomMargin: Device.keyboardHeight > 0 ? Device.keyboardHeight + 36 : Device.safeBottom + 90
    }
    width: Math.min(parent.width - Device.safeLeft - Device.safeRight, Look.column) - 2 * margin
}
