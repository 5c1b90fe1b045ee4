import QtQuick
import Kit

// Has no text, picture or curve to prepare: it is what the very first frame shows.
Panel {
    name: "LaunchPicture"
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Look.night }
            GradientStop { position: 0.56; color: Look.violet }
            GradientStop { position: 1; color: Look.night }
        }
    }
}
