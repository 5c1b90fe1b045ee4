import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonRandomWordsTextScreenView"

    Card {
        width: parent.width
        height: Math.max(480, Math.min(840, page.room - countdown.height - 2 * page.spacing))

        Label { id: count; name: "count"; y: 48; width: parent.width; align: Text.AlignHCenter; kind: "caps"; weight: 900 }
        Label {
            id: word
            name: "word"
            anchors.centerIn: parent
            width: parent.width - 2 * Look.margin
            align: Text.AlignHCenter
            size: text.length > 10 ? 96 : 144; weight: 900
            color: Look.actText
        }
        Icon { anchors.centerIn: parent; visible: !word.text && count.text; icon: "check-circle"; size: 240; color: Look.right }
    }
    Item {
        width: parent.width; height: countdown.height
        CountdownComponent { id: countdown; name: "countdown"; anchors.horizontalCenter: parent.horizontalCenter; size: 330 }
    }
}
