import QtQuick

// The root of a popup that hangs under the main menu's top panel. Both panels stay clear of its veil, and in reach.
Panel {
    id: popup
    default property alias content: column.data
    property bool covered: false // by another card
    readonly property bool takesKeys: visible && !covered && Window.activeFocusItem === Window.contentItem
    property alias title: title.text

    function takeKeys() { if (takesKeys && isInFront()) forceActiveFocus() }

    anchors { fill: parent; topMargin: Look.topPanel; bottomMargin: Look.bottomPanel }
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
        anchors.horizontalCenter: parent.horizontalCenter
        y: 12 // it covers the page's title
        width: Math.min(parent.width, Look.column) - 48
        height: column.height + 126
        transformOrigin: Item.Top

        Card { anchors.fill: parent; radius: 66 }
        MouseArea { anchors.fill: parent }
        Column {
            id: column
            x: 66; y: 54
            width: parent.width - 132
            spacing: 36

            Txt { id: title; anchors.horizontalCenter: parent.horizontalCenter; size: 69; weight: 900 }
        }
        IconButton { name: "close"; anchors { right: parent.right; top: parent.top; margins: 33 } icon: "x"; size: 57; color: Look.quiet; text: "Close" }
    }
    TouchArea { name: "blocker"; active: false; anchors.fill: parent }
}
