import QtQuick

// The root of a popup that hangs under the main menu's top panel. Both panels stay clear of its veil, and in reach.
PopupRoot {
    default property alias content: column.data
    property alias title: title.text

    anchors { fill: parent; topMargin: Look.topPanel; bottomMargin: Look.bottomPanel }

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
