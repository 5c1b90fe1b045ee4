import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonPlayingCardsScreenView"

    Panel {
        name: "memorize"
        view: "lesson_screens::MemorizePhaseComponent"
        width: parent.width
        height: page.room

        Label { id: seen; name: "counter"; kind: "card"; color: Look.quiet }
        Label {
            name: "countUp"
            x: parent.width - 156
            kind: "card"
            color: Look.quiet
            Icon { x: -72; anchors.verticalCenter: parent.verticalCenter; icon: "timer"; size: 57; color: Look.quiet }
        }
        Panel {
            name: "queue"
            view: "lesson_screens::PlayingCardsQueueComponent"
            anchors { centerIn: parent; verticalCenterOffset: (seen.height - turning.height) / 2 }
            width: height * 5 / 7
            height: Math.min(1092, parent.height - seen.height - turning.height - 2 * Look.gap)

            Card {
                anchors { fill: parent; margins: 6 }
                color: "transparent"
                border.width: 9
                Icon { anchors.centerIn: parent; icon: "check-fat"; size: 210; color: Look.line }
            }
            PlayingCard { name: "under" }
            PlayingCard { name: "front" }
        }
        Item {
            id: turning
            readonly property real half: (width - 36) / 2
            anchors.bottom: parent.bottom
            width: parent.width
            height: 168

            Label { name: "countdown"; x: (parent.width - 396) / 2; anchors.verticalCenter: parent.verticalCenter; kind: "title"; color: Look.actText }
            ButtonLessonAction { name: "previous"; width: turning.half; icon: "arrow-left"; text: "Previous" }
            ButtonLessonAction { name: "next"; x: turning.half + 36; width: turning.half; kind: "main"; trailingIcon: "arrow-right"; text: "Next card" }
            ButtonLessonAction { name: "repeat"; x: turning.half + 36; width: turning.half; icon: "arrow-counter-clockwise"; text: "Repeat" }
        }
    }
    Panel {
        name: "recall"
        view: "lesson_screens::RecallPhaseComponent"
        active: false
        width: parent.width
        height: page.room

        Label { id: place; name: "counter"; kind: "card"; color: Look.quiet }
        TouchArea {
            name: "row"
            view: "lesson_screens::PlayingCardsScrollComponent"
            anchors { horizontalCenter: parent.horizontalCenter; top: place.bottom; topMargin: Math.max(12, (keys.y - place.height - height) / 2 - 12) }
            width: Math.min(page.width, 1920)
            height: Math.max(210, Math.min(672, keys.y - place.height - 2 * Look.gap))
            clip: true
            keepsDrag: true
        }
        Column {
            id: keys
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 36
            Tiles { name: "codes"; columns: 5; spacing: 18 }
            Tiles { name: "suits"; columns: 4; spacing: 18 }
        }
        TouchArea { name: "keysBlocker"; anchors.fill: keys; active: false }
    }
}
