import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonMultipleChoiceImagesScreenView"

    Tiles { name: "options"; view: "lesson_screens::MultipleChoiceSystemComponent" }
}
