import QtQuick

// One of content/icons, in any colour.
Image {
    property string icon
    property color color: Look.ink
    property int size: 72

    width: size
    height: size
    sourceSize: Qt.size(size, size)
    mipmap: true
    source: icon ? "image://icon/" + icon + "/" + color.toString().slice(1) : ""
}
