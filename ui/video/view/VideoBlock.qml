import QtQuick
import Kit

// One video with its thumbnail, 16 by 9 unless it is given a height.
Panel {
    id: block
    view: "ui::VideoBlock"
    width: parent ? parent.width : 0
    implicitHeight: width * 9 / 16
    clip: true

    VideoFrame {
        name: "mediaPlayerView"
        view: "ui::VideoPlayerView"
        anchors.fill: parent
        backdrop: Picture { name: "thumbnail"; width: block.width; height: block.height }
    }
    // Its corners are painted over in the ground's colour.
    Rectangle {
        anchors { fill: parent; margins: -60 }
        radius: 120
        color: "transparent"
        border { width: 61; color: Look.ground }
    }
    Card { anchors.fill: parent; color: "transparent" }
}
