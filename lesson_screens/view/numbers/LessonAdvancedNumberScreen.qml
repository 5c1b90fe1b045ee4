import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonAdvancedNumberScreenView"

    Item {
        width: parent.width
        height: grid.height

        Field { name: "input"; width: Look.touch; opacity: 0; bare: true; characterLimit: 2; inputMethodHints: Qt.ImhPreferNumbers }
        DigitsGrid { id: grid }
    }
}
