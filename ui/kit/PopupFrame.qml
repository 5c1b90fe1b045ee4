import QtQuick

// The root of a popup: the veil, and a card whose column holds a picture, a title, a sentence or two and buttons.
PopupRoot {
    id: popup
    default property alias content: column.data
    property real cardWidth: 930
    property alias art: picture.art
    property alias spacing: column.spacing

    anchors.fill: parent

    Panel {
        name: "content"
        anchors.centerIn: parent
        anchors.verticalCenterOffset: -Device.keyboardHeight / 2
        width: popup.cardWidth
        height: column.height + 132

        Card { anchors.fill: parent; radius: 84 }
        MouseArea { anchors.fill: parent }
        Column {
            id: column
            x: 66; y: 72
            width: parent.width - 132
            spacing: 24
            Art { id: picture; visible: art; anchors.horizontalCenter: parent.horizontalCenter }
        }
    }
    TouchArea { name: "blocker"; active: false; anchors.fill: parent }
}
