import QtQuick

// The root of a popup: the veil, and a card whose column holds a picture, a title, a sentence or two and buttons.
Panel {
    id: popup
    default property alias content: column.data
    property bool covered: false // by another card
    readonly property bool takesKeys: visible && !covered && Window.activeFocusItem === Window.contentItem
    property real cardWidth: 930
    property alias art: picture.art
    property alias spacing: column.spacing

    function takeKeys() { if (takesKeys && isInFront()) forceActiveFocus() }

    anchors.fill: parent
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
    Panel {
        name: "content"
        anchors.centerIn: parent
        anchors.verticalCenterOffset: -Device.keyboardHeight / 2
        width: popup.cardWidth
        height: column.height + 132

        Card { anchors.fill: parent; radius: 84 }
        MouseArea { anchors.fill: parent }
        Column {
            id: column
            x: 66; y: 72
            width: parent.width - 132
            spacing: 24
            Art { id: picture; visible: art; anchors.horizontalCenter: parent.horizontalCenter }
        }
    }
    TouchArea { name: "blocker"; active: false; anchors.fill: parent }
}
