import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonNumbersScreenView"

    Field {
        name: "answer"
        view: "lesson_screens::SimpleInputWithValidationComponent"
        placeholder: "Enter number"
        inputMethodHints: Qt.ImhPreferNumbers
        validator: RegularExpressionValidator { regularExpression: /\S*/ } // like a number pad, which has no space
    }
}
