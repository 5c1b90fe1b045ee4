import QtQuick
import Kit

Page {
    view: "palace::MindPalacePauseScreenView"
    gradient: Gradient {
        GradientStop { position: 0; color: Look.night }
        GradientStop { position: 1; color: Look.dusk }
    }

    Column {
        anchors.centerIn: parent
        width: 798
        spacing: 30

        Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; bottomPadding: 30; kind: "title"; color: Look.snow; text: "Paused" }
        Button { name: "resume"; icon: "play"; text: "Resume" }
        Button { name: "settings"; kind: "snow"; icon: "gear"; text: "Palace settings" }
        Link { name: "exit"; width: parent.width; color: Look.snow; text: "Exit palace" }
    }
}
