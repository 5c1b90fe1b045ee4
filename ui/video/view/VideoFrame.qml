import QtQuick
import Engine as Engine
import Kit

// The root of a face of the player. What stands in it lies on top; its `controls` fade while the film plays.
Panel {
    id: frame
    property alias controls: controls.data
    property alias backdrop: backdrop.data // between the picture and the controls
    property alias radius: ground.radius
    property alias picture: player
    property bool fits: false              // the whole picture; otherwise it fills `pictureHeight`, and its sides may be cropped
    property real pictureHeight: height
    property real middle: height / 2       // of the picture and the main buttons
    readonly property alias colors: colors
    readonly property real controlsOpacity: controls.opacity

    function toggle() { for (const button of [play, pause, rewind]) if (button.active) return button.press(true) }

    component Main: Pressable {
        id: button
        property alias icon: icon.icon
        x: (parent.width - width) / 2
        width: 192; height: 192; radius: 96

        Disc { anchors.fill: parent; color: Look.act; scale: button.down ? 0.92 : 1 }
        Icon { id: icon; anchors.centerIn: parent; size: 84; color: Look.snow }
    }

    ThemeColors { id: colors; dark: true }
    Rectangle { id: ground; anchors.fill: parent; color: colors.ground }
    Engine.MediaPlayer {
        id: player
        name: "player"
        x: (frame.width - width) / 2; y: frame.middle - height / 2
        width: Math.min(frame.width, (frame.fits ? frame.height : frame.pictureHeight) * aspect)
        height: frame.fits ? width / aspect : frame.pictureHeight
    }
    Item { id: backdrop; anchors.fill: parent }
    TouchArea { name: "touch"; anchors.fill: parent }
    Panel {
        id: controls
        name: "controls"
        anchors.fill: parent

        Rectangle { anchors.fill: parent; radius: ground.radius; color: Qt.alpha(Look.veil, player.active ? 0.5 : 0) }
        Main { id: play; name: "play"; y: frame.middle - height / 2; icon: "play"; text: "Play" }
        Main { id: pause; name: "pause"; y: frame.middle - height / 2; icon: "pause"; text: "Pause"; active: false }
        Main { id: rewind; name: "rewind"; y: frame.middle - height / 2; icon: "arrow-counter-clockwise"; text: "Watch again"; active: false }
    }
    Panel {
        name: "ring"
        active: false
        x: frame.width / 2; y: frame.middle

        Spinner { anchors.centerIn: parent; size: 264; color: Look.snow }
    }
    Label {
        name: "error"
        active: false
        x: (frame.width - width) / 2; y: frame.middle - height / 2 + 54
        weight: 800
        color: Look.snow

        Rectangle { z: -1; anchors { fill: parent; margins: -48; topMargin: -156 } radius: 54; color: colors.card }
        Icon { anchors.horizontalCenter: parent.horizontalCenter; y: -111; icon: "warning-circle"; size: 90; color: colors.wrongText }
    }
}
