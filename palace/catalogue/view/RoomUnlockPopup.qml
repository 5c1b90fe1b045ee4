import QtQuick
import Kit

PopupFrame {
    view: "palace::RoomUnlockPopupView"
    art: Device.landscape ? "" : "key"

    Label { name: "title"; width: parent.width; align: Text.AlignHCenter; kind: "card"; size: 51 }
    Gap {}
    Tile {
        id: option
        name: "option"
        width: parent.width
        Row {
            anchors.centerIn: parent
            spacing: 21
            Art { anchors.verticalCenter: parent.verticalCenter; art: "coin"; size: 78 }
            Txt { anchors.verticalCenter: parent.verticalCenter; text: option.text; weight: 800; color: option.ink }
        }
    }
    Label { name: "missing"; width: parent.width; align: Text.AlignHCenter; size: 45; color: Look.rewardText }
    Gap {}
    Button { name: "unlock"; kind: "reward"; text: "Unlock" }
    Link { name: "close"; width: parent.width; text: "Not now" }
}
