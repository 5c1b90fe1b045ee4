import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonNumbersScreenView"

    Field { name: "answer"; view: "lesson_screens::SimpleInputWithValidationComponent"; placeholder: "Enter number"; inputMethodHints: Qt.ImhPreferNumbers }
}
