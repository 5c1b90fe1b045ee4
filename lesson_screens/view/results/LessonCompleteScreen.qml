import QtQuick
import Kit

ResultPage {
    view: "lesson_screens::LessonCompleteScreenView"
    mainButton: next.active ? next : menu
    heart: body.y + column.y + star.height / 2

    Body {
        id: body
        Column {
            id: column
            y: Math.max(0, (buttons.y - height) / 2)
            width: parent.width
            spacing: 48

            Panel {
                id: star
                name: "star"
                property real fill: 0 // from below
                anchors.horizontalCenter: parent.horizontalCenter
                width: 450; height: 450

                Art { art: "star"; size: star.width; opacity: 0.25 }
                Item {
                    anchors.bottom: parent.bottom
                    width: star.width; height: star.height * star.fill
                    clip: true
                    Art { anchors.bottom: parent.bottom; art: "star"; size: star.width }
                }
            }
            Label { name: "title"; width: parent.width; align: Text.AlignHCenter; size: 90; weight: 900; lines: 3; color: Look.snow }
            Row {
                id: figures
                readonly property real cell: Math.min(372, (column.width - 2 * spacing) / 3)
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 36
                ResultFigure {
                    name: "scoreBlock"; title: "Score"; icon: "target"; color: Look.right; width: figures.cell
                    Label { name: "score"; width: parent.width; align: Text.AlignHCenter; size: 63; weight: 900 }
                }
                ResultFigure {
                    name: "lociBlock"; title: "Loci"; icon: "coin"; color: Look.reward; width: figures.cell
                    Label { name: "lociWon"; width: parent.width; align: Text.AlignHCenter; size: 63; weight: 900 }
                }
                ResultFigure {
                    title: "Time"; icon: "timer"; color: Look.sky; width: figures.cell
                    Label { name: "time"; width: parent.width; align: Text.AlignHCenter; size: 63; weight: 900 }
                }
            }
            Card {
                width: parent.width
                height: progress.y + progress.height + 48
                border.width: 0
                Label { id: reward; name: "reward"; x: Look.margin; y: 42; width: parent.width - 2 * x; align: Text.AlignHCenter; weight: 800 }
                ModuleProgressComponent { id: progress; name: "progress"; x: Look.margin; y: reward.y + reward.height + 30; width: parent.width - 2 * x }
            }
        }
        Column {
            id: buttons
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 24
            ResultMenuButton { id: menu; name: "menu"; alone: !next.active }
            LessonButtonComponent { id: next; name: "next"; kind: "snow" }
        }
    }
}
