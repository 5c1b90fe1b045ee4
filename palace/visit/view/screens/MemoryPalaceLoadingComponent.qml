import QtQuick
import Kit

Panel {
    view: "palace::MemoryPalaceLoadingComponent"
    width: parent.width
    height: 114

    Bar { name: "bar"; active: false; width: parent.width }
    Label { name: "amount"; y: 51; width: parent.width; align: Text.AlignHCenter; kind: "secondary" }
}
