import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonWordsListScreenView"

    // A long list is seen at a glance, in two columns.
    Tiles {
        name: "words"
        property int count: 0
        columns: count > 8 ? 2 : 1
        spacing: 24
    }
}
