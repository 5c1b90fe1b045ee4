import QtQuick

// The top line of a page: the button "back" and, if it has one, a title.
Item {
    property alias title: title.text
    property alias icon: back.icon
    property alias color: back.color

    y: Device.safeTop
    width: Math.min(parent.width, Look.column)
    height: Look.touch
    anchors.horizontalCenter: parent.horizontalCenter

    IconButton { id: back; name: "back"; x: 24; icon: "arrow-left"; text: "Back" }
    Txt { id: title; anchors.centerIn: parent; kind: "card"; size: 60 }
}
