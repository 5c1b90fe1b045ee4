import QtQuick
import Kit

PopupFrame {
    view: "palace::RoomUnlockPopupView"
    art: Device.landscape ? "" : "key"

    PopupTitle { name: "title"; x: -24; width: parent.width + 48; size: 51 } // two sentences, with their own break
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
    PopupText { name: "missing"; color: Look.rewardText }
    Gap {}
    Button { name: "unlock"; kind: "reward"; text: "Unlock" }
    Link { name: "close"; width: parent.width; text: "Not now" }
}
