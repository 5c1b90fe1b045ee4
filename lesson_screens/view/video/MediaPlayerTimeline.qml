import QtQuick
import Engine as Engine
import Kit

// The time above the slider; the room to its right is free for buttons.
Panel {
    id: timeline
    property var buffered: [] // shares of the film: start, end, start, end, …

    view: "lesson_screens::MediaPlayerTimeline"
    implicitHeight: 2 * Look.touch - 30

    Label { name: "time"; y: (Look.touch - height) / 2; text: "00:00 / 00:00"; size: 42; weight: 800; color: Look.snow }
    Engine.Slider {
        id: slider
        name: "slider"
        anchors.bottom: parent.bottom
        width: parent.width; height: Look.touch
        opacity: interactable ? 1 : 0.4
        activeFocusOnTab: interactable || activeFocus
        Accessible.role: Accessible.Slider
        Accessible.name: "Timeline"
        Keys.onLeftPressed: slide(value - 0.1)
        Keys.onRightPressed: slide(value + 0.1)

        Rectangle {
            id: track
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width; height: slider.down ? 27 : 18; radius: height / 2
            color: Qt.alpha(Look.snow, 0.18)

            Repeater {
                model: timeline.buffered.length / 2
                Rectangle {
                    required property int index
                    x: track.width * (timeline.buffered[2 * index] ?? 0)
                    width: track.width * (timeline.buffered[2 * index + 1] ?? 0) - x; height: track.height; radius: track.radius
                    color: Qt.alpha(Look.snow, 0.25)
                }
            }
            Rectangle { width: track.width * slider.value; height: track.height; radius: track.radius; color: Look.act }
            Rectangle {
                x: track.width * slider.value - width / 2
                anchors.verticalCenter: parent.verticalCenter
                width: 48; height: 48; radius: 24
                scale: slider.down ? 1.5 : 1
                color: Look.snow
            }
        }
        FocusRing {}
    }
}
