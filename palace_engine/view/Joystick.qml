import QtQuick
import Engine as Engine
import Kit

// It fills the zone in which a dynamic stick comes to the finger; the stick's own place is `home`.
Panel {
    id: joystick

    property string controlPath: "move"
    property string joystickId: controlPath
    property real joystickRange: 130
    property real magnitudeMultiplier: 1
    property real acceleration: 1.5 // the power of the knob's share of its range: above 1, small moves are finer
    property point home: Qt.point(controlPath === "move" ? 390 : width - 390, height - 300)
    readonly property bool held: zone.down || stick.down

    view: "palace_engine::Joystick"

    Engine.FingerArea {
        id: zone
        name: "zone"
        anchors.fill: parent
    }
    Engine.FingerArea {
        id: stick
        name: "stick"
        x: joystick.home.x - width / 2
        y: joystick.home.y - height / 2
        width: 2 * joystick.joystickRange + 90
        height: width
        onXChanged: joystick.resized()
        onYChanged: joystick.resized()

        Rectangle {
            anchors.fill: parent
            radius: width / 2
            color: Qt.alpha(day.ink, 0.35)
            border { width: 6; color: Qt.alpha(day.card, 0.6) }
        }
        Panel {
            name: "handle"
            anchors.centerIn: parent
            width: 156
            height: width

            Rectangle {
                anchors.fill: parent
                radius: width / 2
                color: Qt.alpha(day.card, joystick.held ? 1 : 0.5) // a number may lie under it
            }
        }
    }
    // It lies over the palace, which has no theme.
    ThemeColors { id: day; dark: false }
}
