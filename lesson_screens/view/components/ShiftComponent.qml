import QtQuick
import Kit

Panel {
    id: cover
    property alias gradient: ground.gradient
    property alias ink: spinner.color

    view: "lesson_screens::ShiftComponent"
    clip: true

    TouchArea {
        name: "content"
        active: false
        width: cover.width
        height: cover.height
        Rectangle { id: ground; anchors.fill: parent; color: Look.ground }
        Spinner { id: spinner; anchors.centerIn: parent; size: 120 }
    }
}
