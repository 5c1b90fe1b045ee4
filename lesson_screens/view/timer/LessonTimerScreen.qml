import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonTimerScreenView"

    Item {
        width: parent.width
        height: Math.max(countdown.height, page.room - 180)
        CountdownComponent { id: countdown; name: "countdown"; anchors.centerIn: parent }
    }
}
