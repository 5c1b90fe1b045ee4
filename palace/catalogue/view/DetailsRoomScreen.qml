import QtQuick
import Kit

PalacePage {
    view: "palace::RoomDetailsScreenView"
    backText: "Rooms"

    RemotePicture { name: "preview"; width: parent.width; height: 480; radius: 66; behind: Look.ground; marksAbsence: true }
    Item {
        width: parent.width
        height: Math.max(words.height, 144)

        RoomNumber { name: "number"; y: 21 }
        Column {
            id: words
            x: 108
            width: parent.width - x - 360
            Label { name: "title"; width: parent.width; kind: "heading"; size: 75 }
            LociCount { name: "loci" }
        }
        Button { name: "enter"; x: parent.width - width; width: 330; height: 144; text: "Enter 3D" }
    }
    LociList {}
}
