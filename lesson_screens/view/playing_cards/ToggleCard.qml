import QtQuick
import Kit

// The key for a code, or for a suit.
Tile {
    id: tile
    property string icon
    property bool red

    view: "lesson_screens::ToggleCardComponent"
    width: parent.cell ?? parent.width
    height: 150
    opacity: interactable ? 1 : 0.35

    Txt { anchors.centerIn: parent; visible: !tile.icon; text: tile.text; kind: "card"; color: tile.ink }
    Icon { anchors.centerIn: parent; icon: tile.icon; size: 84; color: tile.red ? Look.wrong : Look.ink }
    TouchArea { name: "disabledButton"; anchors.fill: parent; active: false }
}
