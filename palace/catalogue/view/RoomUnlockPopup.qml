import QtQuick
import Kit
import Engine as Engine

PopupFrame {
    view: "palace::RoomUnlockPopupView"
    art: Device.landscape ? "" : "key"

    PopupTitle { name: "title"; x: -24; width: parent.width + 48; size: 51 } // two sentences, with their own break
    Gap {}
    // The one way to pay, which needs no choosing.
    Engine.Toggle {
        id: option
        name: "option"
        width: parent.width; height: 150
        Accessible.role: Accessible.StaticText
        Accessible.name: text

        Rectangle { anchors.fill: parent; radius: 48; color: Look.rewardSoft }
        Row {
            anchors.centerIn: parent
            spacing: 18
            Art { anchors.verticalCenter: parent.verticalCenter; art: "coin"; size: 90 }
            Txt { anchors.verticalCenter: parent.verticalCenter; text: option.text; weight: 900; color: Look.rewardText }
        }
    }
    PopupText { name: "missing"; color: Look.rewardText }
    Gap {}
    Button { name: "unlock"; kind: "reward"; text: "Unlock" }
    Link { name: "close"; width: parent.width; text: "Not now" }
}
