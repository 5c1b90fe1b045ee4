import QtQuick
import Kit

Panel {
    id: day
    property string weekday // empty: the cell is not in use
    property bool today: false
    property bool done: false
    property int reward: 0
    width: parent ? parent.width / 7 : 0
    height: 300

    Rectangle { anchors.fill: parent; visible: day.today; radius: 45; color: Look.rewardSoft }
    Txt {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 24
        text: day.weekday
        size: 42
        weight: day.today ? 900 : 800
        color: day.today ? Look.rewardText : Look.quiet
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: day.weekday
        y: 96; width: 102; height: 102; radius: 51
        color: day.done ? Look.reward : day.today ? Look.card : Look.line
        border { width: day.today && !day.done ? 7 : 0; color: Look.reward }

        Icon { anchors.centerIn: parent; visible: day.done; icon: "check-fat"; size: 54; color: Look.inkOnSnow }
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: day.reward > 0
        y: 219
        spacing: 3

        Txt { text: "+" + day.reward; size: 39; weight: 900; color: day.done || day.today ? Look.rewardText : Look.quiet }
        Icon { anchors.verticalCenter: parent.verticalCenter; icon: "coin"; size: 36; color: Look.rewardEdge }
    }
}
