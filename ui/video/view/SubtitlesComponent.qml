import QtQuick
import Kit

// As high as its lines. Give it a width and anchor its bottom, from which it grows.
Panel {
    view: "ui::SubtitlesComponent"
    implicitHeight: lines.height
    transformOrigin: Item.Bottom
    scale: Device.tablet && Device.landscape ? 1.5 : 1

    Stack { id: lines; name: "lines"; spacing: 6 }
}
