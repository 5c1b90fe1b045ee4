import QtQuick
import Engine as Engine

// One of content/art.
Image {
    property string art
    property int size: 270
    property real enlarged: 1 // by what it stands in
    readonly property int pixels: Math.ceil(size * enlarged * Engine.Device.detail)

    width: size
    height: size
    fillMode: Image.PreserveAspectFit
    sourceSize: Qt.size(pixels, pixels) // as for icons: so it shares a texture with them
    source: art && pixels > 0 ? "image://art/" + art : ""
}
