import QtQuick
import Kit

PalacePage {
    view: "palace::MemoryPalacesScreenView"

    Txt { kind: "title"; text: "Memory palaces" }
    Column {
        width: parent.width
        spacing: Look.gap
        MemoryPalaceTutorialRoomComponent { id: intro; name: "intro"; active: false }
        Stack { name: "palaces"; property bool leads: !intro.active || intro.complete }
    }
}
