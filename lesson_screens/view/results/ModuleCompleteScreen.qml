import QtQuick
import Kit

ResultPage {
    id: page
    view: "lesson_screens::ModuleCompleteScreenView"
    mainButton: next.active ? next : menu
    heart: body.y + column.y + icon.height / 2

    component Earned: ResultFigure {
        property alias count: amount.name
        visible: amount.active
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 15
            Label { id: amount; property bool ticked; size: 63; weight: 900 }
            Icon { anchors.verticalCenter: parent.verticalCenter; visible: amount.ticked; icon: "check-circle"; size: 54; color: Look.right }
        }
    }

    Body {
        id: body
        Column {
            id: column
            y: Math.max(0, (buttons.y - height) / 2)
            width: parent.width
            spacing: 30

            Stack {
                name: "completed"
                view: "lesson_screens::ActivitySummary"
                spacing: 24
                Picture { id: icon; name: "icon"; art: "trophy"; size: 450; anchors.horizontalCenter: parent.horizontalCenter }
                Gap {}
                Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; kind: "title"; text: "Module complete!"; color: Look.snow }
                Label { name: "title"; width: parent.width; align: Text.AlignHCenter; size: 54; lines: 2; color: Look.snowQuiet }
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    topPadding: 18
                    spacing: 36
                    Earned { title: "Lessons"; icon: "star"; color: Look.right; count: "lessons" }
                    Earned { title: "Loci"; icon: "coin"; color: Look.reward; count: "loci" }
                }
            }
            Gap { height: 48 }
            Label { name: "message"; width: parent.width; align: Text.AlignHCenter; kind: "caps"; color: Look.snowQuiet }
            Panel {
                id: offer
                name: "nextActivity"
                view: "lesson_screens::ActivitySummary"
                width: parent.width
                height: Math.max(300, about.height + 2 * Look.margin)

                Card { anchors.fill: parent; border.width: 0 }
                Picture { name: "icon"; art: "brain"; x: 48; size: 204; anchors.verticalCenter: parent.verticalCenter }
                Column {
                    id: about
                    x: 294
                    width: offer.width - x - 42
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: 18
                    Label { name: "title"; width: parent.width; kind: "card"; lines: 2 }
                    Row {
                        spacing: 18
                        ActivityFigure { name: "lessons"; icon: "star"; tint: ticked ? Look.reward : Look.quiet }
                        ActivityFigure { name: "loci"; icon: "coin" }
                    }
                }
            }
            Label {
                name: "noActivity"
                active: false
                width: parent.width
                align: Text.AlignHCenter
                color: Look.snow
                text: "That is all for now. Play a lesson again to keep it fresh."
            }
        }
        Column {
            id: buttons
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 24
            ResultMenuButton { id: menu; name: "menu"; alone: !next.active }
            LessonButtonComponent { id: next; name: "next"; kind: "snow"; trailingIcon: "" }
        }
    }
    ShiftComponent { name: "loading"; anchors.fill: parent; gradient: page.gradient; ink: Look.snow }
}
