import QtQuick
import Kit

PopupFrame {
    view: "learning::StreakLostPopupView"
    art: Device.landscape ? "" : "ice"

    PopupTitle { name: "header" }
    PopupText { text: "Your fire went out while you were away. Repair the streak with loci and carry on where you left off." }
    Gap {}
    Rectangle {
        width: parent.width
        height: 150
        radius: 48
        color: Look.rewardSoft

        Row {
            x: 36
            anchors.verticalCenter: parent.verticalCenter
            spacing: 18

            Art { anchors.verticalCenter: parent.verticalCenter; art: "coin"; size: 90 }
            Label { name: "price"; anchors.verticalCenter: parent.verticalCenter; size: 69; weight: 900; color: Look.rewardText }
        }
        Label { name: "balance"; anchors { right: parent.right; rightMargin: 42; verticalCenter: parent.verticalCenter } size: 42 }
    }
    Gap {}
    Button { name: "repair"; kind: "reward"; text: "Repair streak" }
    Link { name: "cancel"; width: parent.width; text: "Start over"; color: Look.wrongText }
}
