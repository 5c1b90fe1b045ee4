import QtQuick
import Kit

ReorderItem {
    id: row
    property int entry

    name: "row" + entry
    view: "lesson_screens::ReorderLabelsItemComponent"
    implicitHeight: label.height + 72

    Label { id: label; name: "label"; x: row.textX; width: row.width - x - 132; anchors.verticalCenter: parent.verticalCenter; rich: true; size: 51; weight: 800; color: row.ink }
}
