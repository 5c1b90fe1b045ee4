import QtQuick
import Kit

// The root of a result: the deep ground, and confetti that bursts out once from around `heart`.
Page {
    id: page
    property real heart: 600 // from the top
    property real burst

    gradient: Gradient {
        GradientStop { position: 0; color: Look.dusk }
        GradientStop { position: 1; color: Look.act }
    }
    clip: true
    NumberAnimation on burst { from: 0; to: 1; duration: 1400; easing.type: Easing.OutCubic; running: page.visible }

    Repeater {
        model: 26
        Rectangle {
            required property int index
            readonly property real angle: index * 2.4
            readonly property real reach: (0.6 + index * 37 % 40 / 100) * page.burst

            x: page.width / 2 + Math.cos(angle) * reach * 540
            y: page.heart - 60 + Math.sin(angle) * reach * 300
            width: 27; height: 45; radius: 9
            rotation: index * 47 + 360 * page.burst
            opacity: 0.9 * page.burst
            antialiasing: true
            color: [Look.reward, Look.right, Look.wrong, Look.sky, Look.snow][index % 5]
        }
    }
}
