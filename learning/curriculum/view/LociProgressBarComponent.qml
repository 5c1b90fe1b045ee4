import QtQuick
import Kit
import Engine as Engine

// A coin on the bar, or a checkmark once it is earned, under the loci that it pays. Among many it shrinks, and its label gives way.
Engine.Label {
    id: stop
    property real share
    property real lessonShare // of the bar, for each lesson
    property bool checked
    readonly property real room: parent.width * lessonShare - width / 2 // the last one stands that much nearer

    view: "learning::LociProgressBarComponent"
    x: Math.min(parent.width * share - width / 2, parent.width - width)
    y: (parent.height - height) / 2
    width: Math.min(parent.height, parent.width * lessonShare / 1.5)
    height: width

    Rectangle { anchors.fill: parent; visible: stop.checked; radius: width / 2; color: Look.right }
    Icon {
        anchors.centerIn: parent
        icon: stop.checked ? "check-fat" : "coin"; size: stop.width * (stop.checked ? 0.64 : 1.15)
        color: Look.snow
    }
    Txt {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: 3 }
        visible: (stop.parent.labelled ?? true) && width + 12 <= stop.room
        text: stop.text
        size: 36; weight: 800
        color: stop.checked ? Look.quiet : Look.rewardText
    }
}
