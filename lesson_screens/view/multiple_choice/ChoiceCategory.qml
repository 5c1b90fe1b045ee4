import QtQuick
import Kit

ChoiceTile {
    id: tile
    height: Math.max(174, label.height + 84)

    Label { id: label; name: "labelCenter"; anchors.centerIn: parent; width: tile.width - 264; align: Text.AlignHCenter; size: 51; weight: 800; color: tile.ink }
}
