import QtQuick
import Kit

Pressable {
    id: slot
    property bool hinted: false

    name: "slot"
    view: "palace::InventorySlotComponent"
    width: parent.cell
    height: 288
    opacity: interactable ? 1 : 0.5
    radius: 48

    Card {
        anchors.fill: parent
        radius: 48
        scale: slot.down ? 0.95 : 1
        color: slot.hinted ? Look.actSoft : Look.ground
        border { width: slot.hinted ? 9 : 4; color: slot.hinted ? Look.act : Look.line }

        Picture { name: "icon"; x: (slot.width - width) / 2; y: 21; size: 156 }
        Txt {
            x: 3; y: 177
            width: slot.width - 6; height: 99
            horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter
            size: 36; weight: 800; lineHeight: 0.85
            maximumLineCount: 2; elide: Text.ElideRight
            text: slot.text
        }
        Label { name: "size"; x: 21; y: 15; kind: "caps"; size: 36 }
    }
}
