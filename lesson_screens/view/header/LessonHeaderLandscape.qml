import QtQuick
import Kit

// For a step that is played on its side. Its StepPage then says `header.active: !Device.landscape`.
Panel {
    id: header
    view: "lesson_screens::LessonHeaderLandscapeScreenView"
    active: Device.landscape
    x: Device.safeLeft
    y: Device.safeTop
    width: parent.width - Device.safeLeft - Device.safeRight
    height: Look.touch

    LessonNumber { id: number; name: "number"; x: Look.margin; anchors.verticalCenter: parent.verticalCenter }
    Label { name: "title"; anchors { left: number.right; leftMargin: 29; right: hearts.left; verticalCenter: parent.verticalCenter } weight: 800; lines: 1 }
    LessonHeartsComponent { id: hearts; name: "hearts"; anchors.right: menu.left }
    IconButton { id: menu; name: "menu"; x: header.width - width - 18; icon: "list"; size: 66; color: Look.at(this).quiet; text: "Lesson menu" }
}
