import QtQuick
import Kit

ChoiceTile {
    id: tile
    height: Math.max(174, label.height + 84)

    Label { id: label; name: "labelLeft"; x: Look.margin; width: tile.width - x - 132; anchors.verticalCenter: parent.verticalCenter; size: 51; weight: 800; color: tile.ink }
}
