import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonExpandableListScreenView"

    Stack { name: "items"; view: "lesson_screens::ExpandableListSystemComponent"; spacing: 24 }
}
