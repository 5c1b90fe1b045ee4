import QtQuick
import Kit

ResultPage {
    view: "lesson_screens::TestCompleteScreenView"
    heart: body.y + column.y + gauge.height / 2

    component Value: Label { width: parent.width; align: Text.AlignHCenter; size: 63; weight: 900 }
    component Unit: Label { y: 78; width: parent.width; align: Text.AlignHCenter; size: 39; weight: 800; color: Look.actText }

    Body {
        id: body
        Column {
            id: column
            y: Math.max(0, (main.y - height) / 2)
            width: parent.width
            spacing: 66

            RadialProgressBarComponent {
                id: gauge
                name: "percentage"
                anchors.horizontalCenter: parent.horizontalCenter
                size: 540; color: Look.reward; track: Qt.alpha(Look.snow, 0.2); ink: Look.snow
                Disc { z: -1; anchors { fill: parent; margins: 1 } color: Look.dusk }
            }
            Column {
                width: parent.width
                Label { name: "message"; width: parent.width; align: Text.AlignHCenter; kind: "title"; color: Look.snow }
                Label { name: "title"; width: parent.width; align: Text.AlignHCenter; size: 54; lines: 2; color: Look.snowQuiet }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 36
                ResultFigure {
                    title: "Points"; icon: "target"; color: Look.right; height: 348
                    Value { name: "score" }
                    Unit { name: "scoreMax" }
                }
                ResultFigure {
                    title: "Time"; icon: "timer"; color: Look.reward; height: 348
                    Value { name: "time" }
                    Unit { name: "timeMeasure" }
                }
            }
        }
        LessonButtonComponent { id: main; name: "next"; anchors.bottom: parent.bottom; kind: "snow" }
    }
}
