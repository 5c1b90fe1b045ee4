import QtQuick
import Kit

PopupFrame {
    view: "lesson_screens::LessonResumePopupView"
    art: Device.landscape ? "" : "bookmark"

    PopupTitle { name: "popupText" }
    Rectangle {
        id: lesson
        width: parent.width; height: about.height + 84
        radius: 54
        color: Look.ground

        Panel {
            id: number
            name: "numberObject"
            x: 42; y: 42
            width: 120; height: 120
            Rectangle { anchors.fill: parent; radius: 42; color: Look.actSoft }
            Label { name: "numberText"; anchors.centerIn: parent; kind: "card"; color: Look.actText }
        }
        Column {
            id: about
            x: number.active ? 198 : 42; y: 36
            width: lesson.width - x - 42
            spacing: 9
            Label { name: "titleText"; width: parent.width; kind: "card"; size: 51; lines: 3 }
            Label { name: "stepText"; kind: "secondary"; size: 39 }
            Bar { name: "progressSlider"; width: parent.width }
        }
    }
    Gap {}
    Button { name: "resumeButton"; icon: "play"; text: "Resume" }
    Button { name: "restartButton"; kind: "loses"; text: "Start again" }
    Link { name: "closeButton"; width: parent.width; text: "Not now" }
}
