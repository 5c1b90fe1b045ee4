import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonBinaryDigitsScreenView"

    Keys.onPressed: event => {
        const key = { [Qt.Key_0]: zero, [Qt.Key_1]: one, [Qt.Key_Backspace]: clear }[event.key]
        if (key) key.press()
    }

    ScrollView {
        width: parent.width
        height: Math.max(348, page.room - keys.height - page.spacing)
        margin: 0
        after: Math.max(0, page.covered - keys.height - page.spacing)
        interactive: extent > 0

        DigitsGrid {}
    }
    Row {
        id: keys
        width: parent.width
        spacing: 24

        DigitKey { id: zero; name: "zero"; text: "0" }
        DigitKey { id: one; name: "one"; text: "1" }
        DigitKey { id: clear; name: "clear"; icon: "backspace"; Accessible.name: "Clear" }
    }
}
