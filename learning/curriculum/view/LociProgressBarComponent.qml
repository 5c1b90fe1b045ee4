import QtQuick
import Kit
import Engine as Engine

// A coin on the bar, or a checkmark once it is earned, under the loci that it pays.
Engine.Label {
    id: stop
    property real share
    property bool checked

    view: "learning::LociProgressBarComponent"
    x: Math.min(parent.width * share - width / 2, parent.width - width)
    width: height
    height: parent.height

    Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: stop.checked ? Look.right : Look.reward
        border.width: stop.checked ? 0 : 6
        border.color: Look.rewardEdge
        Icon { anchors.centerIn: parent; visible: stop.checked; icon: "check-fat"; size: 27; color: Look.snow }
    }
    Txt {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: 3 }
        text: stop.text
        size: 33; weight: 800
        color: stop.checked ? Look.quiet : Look.rewardText
    }
}
