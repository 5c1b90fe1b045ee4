import QtQuick
import Kit

Panel {
    name: "locus"
    view: "palace::LociComponent"
    width: parent.width
    height: note.y + note.height + (note.selected ? 30 : 6)

    Card { anchors.fill: parent; radius: 54 }
    Rectangle {
        x: 30; y: 30
        width: 192; height: 192; radius: 42
        color: Look.ground
        RemotePicture { name: "image"; anchors.centerIn: parent; size: 156 }
    }
    Label { id: title; name: "title"; x: 258; y: 36; width: parent.width - x - 270; kind: "card"; size: 54 }
    Row {
        x: parent.width - width - 30; y: 44
        spacing: 12
        Txt { anchors.verticalCenter: parent.verticalCenter; kind: "secondary"; size: 36; text: "#"; width: implicitWidth - 9 }
        Label { name: "numberInPalace"; anchors.verticalCenter: parent.verticalCenter; kind: "secondary"; size: 36 }
        RoomNumber { name: "numberInRoom" }
    }
    NoteInputField { id: note; name: "note"; x: 258; y: title.y + title.height + (selected ? 12 : -12); width: parent.width - x - 24 }
}
