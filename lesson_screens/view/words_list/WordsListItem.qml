import QtQuick
import Kit

Panel {
    view: "lesson_screens::WordsListItemComponent"
    width: parent.cell ?? parent.width
    height: Math.max(parent.parent?.rowHeight ?? 144, label.height + 30)

    Card { anchors.fill: parent; radius: Math.min(48, height / 3) }
    LessonNumber { name: "number"; x: 30; anchors.verticalCenter: parent.verticalCenter }
    Label { id: label; name: "label"; x: 141; width: parent.width - x - 24; anchors.verticalCenter: parent.verticalCenter; size: 54; weight: 800 }
}
