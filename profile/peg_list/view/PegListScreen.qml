import QtQuick
import Kit

// Sideways the tabs stand in the top line, so that rows are left above the keyboard.
Page {
    id: page
    readonly property real column: Math.min(width, Look.column) - 2 * Look.margin

    view: "profile::PegListScreenView"

    component Tab: Tile {
        id: tab
        width: (parent.width - 24) / 2
        height: Look.touch
        Txt { anchors.centerIn: parent; weight: 900; text: tab.text; color: tab.ink }
    }
    component Words: Panel {
        view: "profile::PegListInputSystemComponent"
        anchors.fill: parent
        RecyclingList { name: "scroller"; anchors.fill: parent; spacing: 0; after: Device.keyboardHeight > 0 ? 24 : Device.safeBottom + Look.margin }
    }

    Item {
        id: top
        anchors.horizontalCenter: parent.horizontalCenter
        y: Device.safeTop + (Device.landscape ? 24 : 0)
        width: Device.landscape ? page.width - Device.safeLeft - Device.safeRight : Math.min(page.width, Look.column)
        height: Look.touch

        IconButton { name: "back"; x: 24; icon: "arrow-left"; text: "Back" }
        Pressable {
            name: "buttonHeader"
            x: Device.landscape ? 156 : (parent.width - width) / 2
            width: Device.landscape ? 330 : 720
            height: parent.height
            text: "Scroll to the top"
            Txt { anchors.centerIn: parent; kind: "card"; size: 60; text: "Peg lists" }
        }
        IconButton { name: "resetButton"; x: parent.width - width - 24; icon: "arrow-counter-clockwise"; color: Look.actText; text: "Reset words" }
    }
    Column {
        id: head
        anchors.horizontalCenter: parent.horizontalCenter
        y: top.y + (Device.landscape ? 0 : top.height + 24)
        width: page.column
        spacing: 18

        Row {
            width: parent.width
            spacing: 24
            Tab { name: "selectItem00"; text: "00 – 99" }
            Tab { name: "selectItem000"; text: "000 – 999" }
        }
        Label {
            name: "tipLabel"
            width: parent.width
            height: Device.landscape && Device.keyboardHeight > 0 ? 0 : implicitHeight
            clip: true
            align: Text.AlignHCenter
            kind: "secondary"
            text: "Hold a word to replace it with your own."
        }
    }
    Item {
        anchors { left: parent.left; right: parent.right; top: head.bottom; topMargin: 24; bottom: parent.bottom; bottomMargin: Device.keyboardHeight }
        Words { name: "inputsSystem00"; active: false }
        Words { name: "inputsSystem000"; active: false }
    }
}
