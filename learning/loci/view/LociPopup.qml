import QtQuick
import Kit

DropDownFrame {
    view: "learning::LociPopupView"
    title: "Loci"

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 27

        Art { art: "coin"; size: 156 }
        Label { name: "amount"; anchors.verticalCenter: parent.verticalCenter; size: 120; weight: 900; color: Look.rewardText }
    }
    PopupText { text: "Earn loci with new lessons and your daily streak. They open palace rooms and repair a lost streak." }
}
