import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonWordsListScreenView"

    // A long list is seen at a glance, in two columns of rows that are as low as it takes.
    Tiles {
        name: "words"
        property int count: 0
        readonly property real rowHeight: Math.min(144, Math.floor((page.room + spacing) / Math.ceil(count / columns)) - spacing)
        columns: count > 8 ? 2 : 1
        spacing: count > 16 ? 18 : 24
    }
}
