import QtQuick
import Kit

Page {
    id: page
    property bool burning: false // today counts already
    view: "learning::StreakScreenView"
    gradient: Gradient {
        GradientStop { position: 0; color: Look.dusk }
        GradientStop { position: 1; color: Look.act }
    }

    Body {
        Column {
            anchors { centerIn: parent; verticalCenterOffset: -90 }
            width: parent.width
            spacing: 30

            Panel {
                name: "flame"
                anchors.horizontalCenter: parent.horizontalCenter
                visible: !Device.landscape
                width: 690; height: 690

                Repeater {
                    model: [690, 570, 450]

                    Disc {
                        required property int modelData
                        anchors.centerIn: parent
                        width: modelData
                        color: page.burning ? Look.lamp : Look.snow
                        opacity: page.burning ? 0.11 : 0.05
                    }
                }
                Art { anchors.centerIn: parent; visible: page.burning; art: "fire"; size: 420 }
                Icon { anchors.centerIn: parent; visible: !page.burning; icon: "fire"; size: 330; color: Look.snowEdge }
            }
            Label { name: "header"; width: parent.width; align: Text.AlignHCenter; kind: "title"; size: 102; color: Look.snow }
            Label { name: "message"; width: parent.width; align: Text.AlignHCenter; color: Look.snowQuiet }
            Panel {
                name: "reward"
                anchors.horizontalCenter: parent.horizontalCenter
                width: amount.width + 96
                height: 132

                Rectangle { anchors.fill: parent; radius: 66; color: Look.snow }
                Row {
                    id: amount
                    anchors.centerIn: parent
                    spacing: 15

                    Label { name: "rewardAmount"; anchors.verticalCenter: parent.verticalCenter; size: 69; weight: 900; color: Look.inkOnSnow }
                    Art { anchors.verticalCenter: parent.verticalCenter; art: "coin"; size: 87 }
                }
            }
            Gap {}
            StreakTimeline { name: "timeline" }
        }
        Button { id: main; name: "main"; anchors.bottom: parent.bottom; kind: "snow" }
    }
    Header { color: Look.snow }
}
