import QtQuick
import Kit

PalacePage {
    view: "palace::MemoryPalaceDetailsScreenView"
    backText: "Palaces"

    RemotePicture { name: "preview"; width: parent.width; height: 480; radius: 66; behind: Look.ground; marksAbsence: true }
    Column {
        width: parent.width
        Label { name: "title"; width: parent.width; kind: "heading" }
        LociCount { name: "loci"; size: 48; word: "loci unlocked" }
    }
    Button { name: "explore" }
    Button { name: "exploreDev"; kind: "light" }
    Button { name: "allLoci"; kind: "light"; icon: "list-numbers"; text: "All loci" }
    Txt { kind: "caps"; text: "Rooms"; topPadding: 24 }
    Stack { name: "rooms"; spacing: 30 }
}
