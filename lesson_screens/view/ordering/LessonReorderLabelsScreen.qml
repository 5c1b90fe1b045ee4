import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonReorderLabelsScreenView"

    ReorderSystem { height: Math.max(372, page.room); covered: page.covered }
}
