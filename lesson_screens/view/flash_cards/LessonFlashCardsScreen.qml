import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonFlashCardsScreenView"

    Keys.onPressed: event => {
        const key = { [Qt.Key_Left]: notYet, [Qt.Key_Right]: knewIt }[event.key]
        if (key && !event.isAutoRepeat) key.press()
    }

    Item {
        width: parent.width
        height: page.room

        FlashCardGlow { name: "gradientLeft"; x: (parent.width - page.width) / 2; y: stack.y; height: stack.height; color: Look.wrong; rotation: 180 }
        FlashCardGlow { name: "gradientRight"; x: (parent.width + page.width) / 2 - width; y: stack.y; height: stack.height; color: Look.right }
        Panel {
            name: "empty"
            anchors.fill: stack
            Column {
                anchors.centerIn: parent
                spacing: Look.gap
                Art { anchors.horizontalCenter: parent.horizontalCenter; art: "books" }
                Txt { kind: "card"; color: Look.quiet; text: "No cards left" }
            }
        }
        Panel {
            id: stack
            name: "cards"
            view: "lesson_screens::FlashCardsQueueComponent"
            anchors { centerIn: parent; verticalCenterOffset: -6 }
            width: parent.width - 2 * Look.margin
            height: Math.min(1080, parent.height - 270)
        }
        Label { name: "counter"; anchors { horizontalCenter: parent.horizontalCenter; top: stack.bottom; topMargin: 36 } kind: "card"; color: Look.quiet }
    }
    footer: [
        Button { id: flip; name: "flip"; text: "Turn over"; icon: "arrows-clockwise" },
        Button { id: notYet; name: "left"; width: parent.width / 2 - 18; kind: "wrong"; text: "Not yet"; icon: "x" },
        Button { id: knewIt; name: "right"; x: width + 36; width: parent.width / 2 - 18; kind: "right"; text: "Knew it"; icon: "check" }
    ]
}
