import QtQuick
import Engine as Engine

// The image that code gives it; until then its `art`, if any.
Engine.Picture {
    id: picture
    property string art
    property int size: 270
    property alias fillMode: shown.fillMode
    readonly property real aspectRatio: shown.implicitHeight ? shown.implicitWidth / shown.implicitHeight : 1 // of what it shows

    implicitWidth: size
    implicitHeight: size

    Image {
        id: shown
        anchors.fill: parent
        fillMode: Image.PreserveAspectFit
        mipmap: true
        source: picture.given || (picture.art ? "image://art/" + picture.art : "")
    }
}
