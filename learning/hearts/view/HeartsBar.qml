import QtQuick
import Kit

// A row of hearts, and under it the countdown to the next one.
Stack {
    view: "learning::HeartsBarComponent"
    spacing: 18

    Panel {
        name: "items"
        anchors.horizontalCenter: parent.horizontalCenter
        width: row.width
        height: 120
        scale: Math.min(1, parent.width / Math.max(1, width))
        holder: row

        Row { id: row; spacing: 15 }
    }
    Panel {
        name: "countdown"
        anchors.horizontalCenter: parent.horizontalCenter
        width: caption.width + Math.max(132, timer.width) + 90 // so that changing digits move nothing
        height: 84

        Rectangle { anchors.fill: parent; radius: 42; color: Look.wrongSoft }
        Txt { id: caption; x: 39; anchors.verticalCenter: parent.verticalCenter; size: 42; color: Look.ink; text: "Next heart in" }
        Label {
            id: timer
            name: "timer"
            anchors { left: caption.right; leftMargin: 15; verticalCenter: parent.verticalCenter }
            size: 45; weight: 900; color: Look.wrongText
        }
    }
}
