import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonMultipleChoiceScreenView"

    Tiles { name: "options"; view: "lesson_screens::MultipleChoiceSystemComponent"; columns: 1; spacing: 27 }
}
