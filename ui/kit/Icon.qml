import QtQuick
import Engine as Engine

// One of content/icons, in any colour. The "coin" is the one of content/art, and keeps its own: loci look the same everywhere.
Image {
    property string icon
    property color color: Look.at(this).ink
    property int size: 72
    property real enlarged: 1 // by what it stands in
    readonly property int pixels: Math.ceil(size * enlarged * Engine.Device.detail)

    width: size
    height: size
    sourceSize: Qt.size(pixels, pixels) // no more, and no mipmap, or it would not share a texture with the others
    source: icon === "coin" ? "image://art/coin" : icon ? "image://icon/" + icon + "/" + color.toString().slice(1) : ""
}
