import QtQuick

// One of content/art.
Image {
    property string art
    property int size: 270

    width: size
    height: size
    fillMode: Image.PreserveAspectFit
    mipmap: true
    source: art ? "image://art/" + art : ""
}
