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
            icon: "pause"; size: 60; color: Look.snow; text: "Menu"
            HUDPlate {}
        }
        IconButton {
            name: "modeMenu"
            active: false
            x: Look.touch + 24
            icon: "squares-four"; color: Look.snow; text: "Modes"
            HUDPlate {}
        }
        Item {
            x: parent.width - width
            width: amount.width + 72; height: Look.touch
            opacity: top.showsBalance ? 1 : 0

            HUDPlate {}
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
