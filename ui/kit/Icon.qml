import QtQuick

// One of content/icons, in any colour. The "coin" is the one of content/art, and keeps its own: loci look the same everywhere.
Image {
    property string icon
    property color color: Look.at(this).ink
    property int size: 72

    width: size
    height: size
    sourceSize: Qt.size(size, size)
    mipmap: true
    source: icon === "coin" ? "qrc:/art/coin.webp" : icon ? "image://icon/" + icon + "/" + color.toString().slice(1) : ""
}
