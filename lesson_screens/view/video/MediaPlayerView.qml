import QtQuick
import Kit

// Upright, the film has room around it and its timeline stays. On its side it fills the screen, and all else fades.
VideoFrame {
    id: frame
    readonly property alias bar: bar // its last place is kept free for a button
    readonly property real side: Device.landscape ? Math.max(Device.safeLeft, Device.safeRight) + 30 : Look.margin

    component Tool: IconButton { color: Look.snow }
    component Jump: Tool {
        size: 126; width: 168; height: 168
        Txt { anchors.centerIn: parent; text: "15"; size: 36; weight: 900; color: Look.snow }
    }

    view: "lesson_screens::MediaPlayerView"
    radius: Device.landscape ? 0 : 60
    fits: Device.landscape
    pictureHeight: Math.min(width * (Device.tablet ? 9 / 16 : 2 / 3), bar.y - 2 * radius)
    middle: Device.landscape ? height / 2 : Math.max(radius + pictureHeight / 2, (bar.y - 120) / 2)
    controls: [
        Jump { name: "jumpBack"; x: frame.width / 2 - 300 - width / 2; y: frame.middle - height / 2; icon: "arrow-counter-clockwise"; text: "15 seconds back" },
        Jump { name: "jumpForward"; x: frame.width / 2 + 300 - width / 2; y: frame.middle - height / 2; icon: "arrow-clockwise"; text: "15 seconds forward" }
    ]

    SubtitlesComponent {
        name: "subtitles"
        active: false
        anchors.horizontalCenter: parent.horizontalCenter
        y: (Device.landscape ? frame.height - 42 - 210 * frame.controlsOpacity : Math.min(bar.y, frame.picture.y + frame.picture.height + 270)) - height
        width: (frame.width - 2 * frame.side) / scale
    }
    Item {
        id: bar
        x: frame.side; y: frame.height - height - (Device.landscape ? Device.safeBottom / 2 : 12)
        width: frame.width - 2 * x; height: timeline.height
        opacity: Device.landscape ? frame.controlsOpacity : 1
        visible: opacity > 0

        MediaPlayerTimeline { id: timeline; name: "timeline"; width: parent.width }
        Row {
            anchors { right: parent.right; rightMargin: Look.touch - 30 }
            Tool { name: "enableSubtitles"; active: false; icon: "closed-captioning"; text: "Show subtitles"; size: 84; color: frame.colors.quiet }
            Tool {
                name: "disableSubtitles"; active: false; icon: "closed-captioning"; text: "Hide subtitles"; size: 84
                Rectangle { anchors.horizontalCenter: parent.horizontalCenter; y: 108; width: 66; height: 9; radius: 4; color: Look.reward }
            }
            Tool { name: "options"; icon: "gear"; text: "Options" }
        }
    }
    Panel { name: "menus"; x: bar.x + bar.width - width; y: bar.y; width: Math.min(bar.width, 780) }
}
