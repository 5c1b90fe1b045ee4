import QtQuick
import Kit

// A row. The rows of a list make one card, whose corners the `first` and the `last` one round.
Panel {
    id: row
    property bool first
    property bool last
    property bool edited
    property bool editing

    view: "profile::PegListItemComponent"
    clip: first || last
    z: editing ? 1 : 0

    Card {
        y: row.first || !row.last ? 0 : -radius
        width: row.width
        height: row.height + (row.first || row.last ? radius : 0)
        radius: row.first || row.last ? 60 : 0
        border.width: 0
        Rectangle { visible: !row.first; x: 216; y: -parent.y; width: row.width - x; height: 4; color: Look.line }
    }
    Label { name: "numberLabel"; x: 30; width: 168; anchors.verticalCenter: parent.verticalCenter; align: Text.AlignHCenter; size: 54; weight: 900; color: Look.actText }
    Label { name: "wordLabel"; x: 216; width: row.width - x - 132; anchors.verticalCenter: parent.verticalCenter; size: text.length > 24 ? 42 : 51; lines: 2 }
    Icon { visible: row.edited && !row.editing; x: row.width - 99; anchors.verticalCenter: parent.verticalCenter; icon: "pencil-simple"; size: 48; color: Look.quiet }
    TouchArea { name: "touchImage"; anchors.fill: parent }
    Field {
        name: "inputField"
        active: false
        x: 192
        width: row.width - x
        reserved: Look.touch
        inputMethodHints: Qt.ImhNoAutoUppercase
        IconButton { name: "cancelButton"; anchors { right: parent.right; verticalCenter: parent.verticalCenter } icon: "x-circle"; size: 60; color: Look.quiet; text: "Clear" }
    }
}
