import QtQuick
import Kit

Column {
    anchors.horizontalCenter: parent?.horizontalCenter
    spacing: 12

    ReminderReason { icon: "arrows-clockwise"; tint: Look.actText; text: "When a room is due" }
    ReminderReason { icon: "heart"; tint: Look.wrong; text: "When your hearts are full" }
    ReminderReason { name: "streakItem"; icon: "fire"; tint: Look.reward; text: "When your streak needs you" }
}
