import QtQuick
import Kit

// The loci that something has just paid.
Panel {
    name: "reward"
    x: (parent.width - width) / 2
    width: amount.width + 96
    height: 132

    Rectangle { anchors.fill: parent; radius: 66; color: Look.rewardSoft }
    Row {
        id: amount
        anchors.centerIn: parent
        spacing: 15
        Label { name: "amount"; anchors.verticalCenter: parent.verticalCenter; size: 69; weight: 900; color: Look.rewardText }
        Art { anchors.verticalCenter: parent.verticalCenter; art: "coin"; size: 87 }
    }
}
