import QtQuick
import Kit

Panel {
    view: "palace::CellViewExplainer"

    Pressable {
        id: button
        name: "learnMore"
        anchors.fill: parent
        text: "Learn more"

        Rectangle { anchors.fill: parent; radius: 60; color: Look.actSoft; opacity: button.down ? 0.7 : 1 }
        Art { x: 36; anchors.verticalCenter: parent.verticalCenter; art: "bulb"; size: 150 }
        Column {
            x: 216; anchors.verticalCenter: parent.verticalCenter
            width: parent.width - x - 42
            spacing: 6
            Label { name: "description"; width: parent.width; size: 42; lines: 3 }
            Txt { text: button.text; size: 42; weight: 900; color: Look.actText }
        }
    }
}
