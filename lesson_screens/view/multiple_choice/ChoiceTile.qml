import QtQuick
import Kit

// An option with its `mark`, "right" or "wrong": at its right end, or in the corner of a tall one. Until then, where `several` may
// be chosen, a box to tick stands there.
Tile {
    id: tile
    property string mark
    property bool several

    name: "option"
    view: "lesson_screens::MultipleChoiceItemComponent"
    width: parent.cell ?? parent.width
    Accessible.role: several ? Accessible.CheckBox : Accessible.RadioButton

    Rectangle {
        visible: tile.several && !tile.mark
        anchors { fill: verdict; margins: 3 }
        radius: 18
        color: tile.on ? Look.act : "transparent"
        border { width: 6; color: tile.on ? Look.act : Qt.alpha(Look.quiet, 0.6) }
        Icon { anchors.centerIn: parent; visible: tile.on; icon: "check"; size: 45; color: Look.snow }
    }
    Mark {
        id: verdict
        x: tile.width - width - (tile.height > 360 ? 27 : 42)
        y: tile.height > 360 ? 27 : (parent.height - height) / 2
        mark: tile.mark
    }
}
