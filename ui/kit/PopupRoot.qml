import QtQuick

// What every popup has: the veil over all that lies below, and the keys while no other popup covers it.
Panel {
    id: popup
    property bool covered: false // by another card
    readonly property bool takesKeys: visible && !covered && Window.activeFocusItem === Window.contentItem

    function takeKeys() { if (takesKeys && isInFront()) forceActiveFocus() }

    opacity: covered ? 0 : 1
    Accessible.role: Accessible.Dialog
    onVisibleChanged: if (visible) forceActiveFocus()
    onTakesKeysChanged: Qt.callLater(takeKeys) // another popup has closed, or a field in it was submitted
    Keys.onPressed: event => Look.pressMain(event, popup)

    TouchArea {
        name: "overlay"
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Look.veil }
        MouseArea { anchors.fill: parent; acceptedButtons: Qt.NoButton; onWheel: wheel => wheel.accepted = true }
    }
}
