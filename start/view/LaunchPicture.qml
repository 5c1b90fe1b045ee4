import QtQuick
import Kit

// Has no text and no picture to decode: it is what the very first frame shows.
Panel {
    name: "LaunchPicture"
    view: "start::LaunchPictureView"
    anchors.fill: parent

    Entrance {}
}
