import QtQuick
import Kit

// In a PopupFrame: PalacePopupBar { parent: popup }
Panel {
    id: top
    property bool showsBalance: false

    view: "palace::PalacePopupBar"
    x: Device.safeLeft + 36; y: Device.safeTop + 24
    width: parent.width - x - Device.safeRight - 36
    height: Look.touch

    Panel {
        name: "bar"
        anchors.fill: parent

        IconButton {
            name: "menu"
            icon: "list"; color: Look.snow; text: "Menu"
            Rectangle { anchors.fill: parent; z: -1; radius: 42; color: Look.veil }
        }
        IconButton {
            name: "modeMenu"
            active: false
            x: Look.touch + 24
            icon: "squares-four"; color: Look.snow; text: "Modes"
            Rectangle { anchors.fill: parent; z: -1; radius: 42; color: Look.veil }
        }
        Rectangle {
            x: parent.width - width
            width: amount.width + 72; height: Look.touch; radius: 66
            opacity: top.showsBalance ? 1 : 0
            color: Look.veil
            Row {
                id: amount
                anchors.centerIn: parent
                spacing: 15
                Art { anchors.verticalCenter: parent.verticalCenter; art: "coin"; size: 66 }
                Label { name: "balance"; anchors.verticalCenter: parent.verticalCenter; size: 54; weight: 900; color: Look.snow }
            }
        }
    }
}
