import QtQuick
import Kit

// One video with its thumbnail, 16 by 9 unless it is given a height.
Panel {
    id: block
    view: "ui::VideoBlock"
    width: parent ? parent.width : 0
    implicitHeight: width * 9 / 16

    VideoFrame {
        name: "mediaPlayerView"
        view: "ui::VideoPlayerView"
        anchors.fill: parent
        backdrop: Picture { name: "thumbnail"; width: block.width; height: block.height }
    }
}
