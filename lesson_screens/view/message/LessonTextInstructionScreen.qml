import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonTextInstructionScreenView"
    art: "bulb"

    Card {
        width: parent.width
        height: text.height + 2 * Look.margin
        visible: text.text
        Label { id: text; name: "text"; x: Look.margin; y: Look.margin; width: parent.width - 2 * x; size: 54; rich: true }
    }
}
