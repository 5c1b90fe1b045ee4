import QtQuick
import Kit

// A figure of a result in its coloured frame. What stands in it lies under its icon.
Panel {
    id: figure
    default property alias content: value.data
    property alias title: title.text
    property alias icon: icon.icon
    property alias color: frame.color

    width: 372; height: 288

    Rectangle { id: frame; anchors.fill: parent; radius: 60 }
    Txt { id: title; y: 18; anchors.horizontalCenter: parent.horizontalCenter; kind: "caps"; size: 36; weight: 900; color: Look.inkOnSnow }
    Rectangle { anchors { fill: parent; margins: 9; topMargin: 81 } radius: 51; color: Look.card }
    Icon { id: icon; y: 102; anchors.horizontalCenter: parent.horizontalCenter; color: frame.color }
    Item { id: value; y: 177; width: figure.width }
}
