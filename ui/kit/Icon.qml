import QtQuick
import Engine as Engine

// One of content/icons, in any colour. The "coin" is the one of content/art, and keeps its own: loci look the same everywhere.
Image {
    property string icon
    property color color: Look.at(this).ink
    property int size: 72
    property real enlarged: 1 // by what it stands in
    readonly property int pixels: Math.ceil(size * enlarged * Engine.Device.detail)
    readonly property string wanted: pixels > 0 ? icon : "" // without a size it would be painted at its own, which is large

    width: size
    height: size
    sourceSize: Qt.size(pixels, pixels) // no more, and no mipmap, or it would not share a texture with the others
    source: wanted === "coin" ? "image://art/coin" : wanted ? "image://icon/" + wanted + "/" + color.toString().slice(1) : ""
}
