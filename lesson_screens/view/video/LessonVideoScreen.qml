import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonVideoScreenView"
    header.active: !Device.landscape
    Keys.onSpacePressed: event => { if (!event.isAutoRepeat) player.toggle() }

    component Turn: IconButton { color: Look.snow }

    // On its side the button lies on the film, once there is something to press. The menus open at the right.
    StateGroup {
        states: State {
            when: Device.landscape
            PropertyChanges {
                target: page.main
                z: 1
                width: 480
                x: player.side
                y: page.main.interactable ? player.middle - height / 2 : page.height
            }
        }
    }

    // Not in the page's scroll view: on its side the player covers the whole screen.
    data: [
        MediaPlayerView {
            id: player
            name: "mediaPlayer"
            x: Device.landscape ? 0 : Look.margin
            y: Device.landscape ? 0 : page.header.y + page.header.height + 30
            width: page.width - 2 * x
            height: page.height - y - (Device.landscape ? 0 : Device.safeBottom + 306)

            Card { anchors.fill: parent; visible: Look.dark && !Device.landscape; color: "transparent" }
        },
        Item {
            x: player.x + player.bar.x + player.bar.width - Look.touch + 30; y: player.y + player.bar.y
            opacity: player.bar.opacity
            visible: player.bar.visible

            Turn { name: "landscape"; active: !Device.landscape; icon: "corners-out"; text: "Full screen" }
            Turn { name: "portrait"; active: Device.landscape; icon: "corners-in"; text: "Leave full screen" }
        },
        Item {
            anchors.fill: parent
            visible: Device.landscape

            LessonHeaderLandscape {
                name: "landscapeHeader"
                y: Device.safeTop + 30
                opacity: player.controlsOpacity
                enabled: opacity > 0
                Rectangle { z: -1; anchors.fill: parent; radius: height / 2; color: Look.card }
            }
        }
    ]
}
