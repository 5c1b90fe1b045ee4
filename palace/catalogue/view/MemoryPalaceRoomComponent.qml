import QtQuick
import Kit

Panel {
    id: card
    property bool unlocked: false

    name: "roomCard"
    view: "palace::MemoryPalaceRoomComponent"
    width: parent.width
    height: buttons.y + buttons.height + 39

    Card { anchors.fill: parent }
    RemotePicture { id: preview; name: "preview"; x: 39; y: 39; width: 345; height: 246; radius: 36; marksAbsence: card.unlocked }
    Rectangle {
        anchors.fill: preview
        visible: !card.unlocked
        radius: 36
        color: Look.veil
        Icon { anchors.centerIn: parent; icon: "lock-key"; size: 90; color: Look.snow }
    }
    RoomNumber { name: "number"; x: 57; y: 70; disc: Look.card }
    Column {
        id: words
        x: 426; y: 39 + Math.max(0, (preview.height - height) / 2)
        width: parent.width - x - 39

        Label { name: "title"; width: parent.width; kind: "card"; lines: 2 }
        LociCount { name: "loci" }
        Label { name: "alias"; kind: "secondary" }
        Label { name: "locked"; width: parent.width; size: 42; color: Look.rewardText }
    }
    Row {
        id: buttons
        x: 39; y: 39 + Math.max(preview.height, words.height) + 30
        width: parent.width - 78
        spacing: 24

        Button { name: "details"; width: (parent.width - 24) / 2; height: 144; kind: "light"; text: "Loci & notes" }
        Button { name: "enter"; width: (parent.width - 24) / 2; height: 144; kind: "light" }
        Button { name: "buy"; height: 144; kind: "reward"; icon: "lock-key" }
    }
}
