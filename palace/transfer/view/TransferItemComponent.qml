import QtQuick
import Kit

Panel {
    id: card
    property string header // red, orange, or neither
    property bool rewarding: false
    property bool paid: false
    property bool leads: false // the first that there is to do
    readonly property color headerInk: header === "red" ? Look.snow : header === "orange" ? Look.inkOnSnow : Look.actText

    name: "transferCard"
    view: "palace::TransferItemComponent"

    Card { anchors.fill: parent }
    Rectangle {
        x: 18; y: 18
        width: card.width - 36; height: 102; radius: 45
        color: card.header === "red" ? Look.wrongEdge : card.header === "orange" ? Look.reward : Look.actSoft

        Label { name: "level"; x: 33; anchors.verticalCenter: parent.verticalCenter; size: 42; weight: 900; color: card.headerInk }
        Label { name: "caption"; anchors { right: countdown.left; rightMargin: 12; verticalCenter: parent.verticalCenter } size: 39; color: card.headerInk }
        Label { id: countdown; name: "countdown"; x: parent.width - width - 33; anchors.verticalCenter: parent.verticalCenter; size: 42; weight: 900; color: card.headerInk }
    }
    RemotePicture { name: "preview"; x: 42; y: 150; width: 252; height: 180; radius: 36; spinning: status !== "shown" }
    Column {
        x: 330; y: 240 - height / 2
        width: card.width - x - 156
        spacing: 6

        Label { name: "title"; width: parent.width; kind: "card"; lines: 1 }
        Row {
            visible: card.rewarding
            spacing: 12
            Art { anchors.verticalCenter: parent.verticalCenter; art: "coin"; size: 57 }
            Label { name: "reward"; anchors.verticalCenter: parent.verticalCenter; weight: 900; color: Look.rewardText }
            Icon { anchors.verticalCenter: parent.verticalCenter; visible: card.paid; icon: "check-circle"; size: 54; color: Look.right }
        }
    }
    IconButton { name: "info"; x: card.width - width - 18; y: 174; icon: "info"; color: Look.quiet; text: "About this room" }
    TransferProgressBarComponent { name: "progress"; x: 30; y: 360; width: card.width - 60 }
    Button { id: main; name: "main"; x: 42; y: 528; width: card.width - 84; height: 144; kind: card.leads ? "main" : "light" }
    Rectangle { anchors.fill: main; visible: !main.active; radius: 54; color: Look.rightSoft }
    Label { name: "congrats"; anchors.centerIn: main; kind: "button"; color: Look.rightText }
}
