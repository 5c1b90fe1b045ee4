import QtQuick
import Kit

// Lights up the edge of the screen that a card is dragged to.
Panel {
    id: glow
    property color color

    width: 240
    z: 1
    opacity: 0

    Rectangle {
        anchors { fill: parent; rightMargin: -radius }
        radius: 180
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Qt.alpha(glow.color, 0) }
            GradientStop { position: 1; color: Qt.alpha(glow.color, 0.9) }
        }
    }
}
