import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonFlashCardsScreenView"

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
        Button { name: "flip"; text: "Turn over"; icon: "arrows-clockwise" },
        Button { name: "left"; width: parent.width / 2 - 18; kind: "wrong"; text: "Not yet"; icon: "x" },
        Button { name: "right"; x: width + 36; width: parent.width / 2 - 18; kind: "right"; text: "Knew it"; icon: "check" }
    ]
}
