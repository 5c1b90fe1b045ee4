import QtQuick
import Kit

PalacePage {
    view: "palace::MemoryPalacesScreenView"

    Txt { kind: "title"; text: "Memory palaces" }
    MemoryPalaceTutorialRoomComponent { name: "intro"; active: false }
    Stack { name: "palaces" }
}
