import QtQuick
import Kit

PalacePage {
    view: "palace::PalaceLociScreenView"
    backText: "Rooms"

    Column {
        width: parent.width
        Label { name: "title"; width: parent.width; kind: "heading" }
        LociCount { name: "loci"; size: 48; word: "loci unlocked" }
    }
    LociList {}
    Label { name: "lockedNote"; width: parent.width; align: Text.AlignHCenter; kind: "secondary" }
}
