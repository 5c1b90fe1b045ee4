import QtQuick
import Kit

// An option with its `mark`, "right" or "wrong": at its right end, or in the corner of a tall one.
Tile {
    id: tile
    property string mark

    name: "option"
    view: "lesson_screens::MultipleChoiceItemComponent"
    width: parent.cell ?? parent.width

    Icon {
        x: tile.width - width - (tile.height > 360 ? 27 : 42)
        y: tile.height > 360 ? 27 : (parent.height - height) / 2
        icon: tile.mark === "right" ? "check-circle" : tile.mark ? "x-circle" : ""
        color: tile.mark === "right" ? Look.right : Look.wrong
    }
}
