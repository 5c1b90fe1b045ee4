import QtQuick
import Engine as Engine

// A large circle, with a `line` around it. Without a GPU, Qt first paints every curve at its size in canvas units; so this one
// is as small as the window shows it, and enlarged.
Item {
    id: disc
    property alias color: circle.color
    property real line: 0
    property color lineColor

    implicitHeight: width

    Rectangle {
        id: circle
        scale: disc.width / width
        transformOrigin: Item.TopLeft
        radius: Math.max(1, Math.round(disc.width * Math.min(1, Engine.Device.detail) / 2)) // whole pixels, or it would lie askew
        width: 2 * radius; height: width
        border { width: disc.line * width / Math.max(1, disc.width); color: disc.lineColor; pixelAligned: false }
    }
}
