import QtQuick
import Kit

// Upright, the choices stand under the lesson's card; on its side, beside it.
Page {
    id: page
    property bool horizontal: false
    readonly property real column: Math.min(width / (horizontal ? 2 : 1), Look.column) - 2 * Look.margin

    view: "lesson_screens::LessonsMenuScreenView"

    component Choice: Pressable {
        id: choice
        property alias icon: icon.icon
        property color ink: Look.ink
        property color tint: Look.actText

        width: parent.width
        height: Look.touch + 12
        opacity: !interactable ? 0.4 : down ? 0.6 : 1

        Rectangle { visible: choice.y > 0; x: 156; width: choice.width - x; height: 4; color: Look.line }
        Icon { id: icon; x: Look.margin; anchors.verticalCenter: parent.verticalCenter; size: 66; color: choice.tint }
        Txt { x: 156; anchors.verticalCenter: parent.verticalCenter; text: choice.text; size: 51; weight: 800; color: choice.ink }
    }

    Card {
        id: place
        x: page.horizontal ? page.width / 2 - width - Look.gap / 2 : (page.width - width) / 2
        y: page.horizontal ? (page.height - choices.height) / 2 : Device.safeTop + 72
        width: page.column
        height: about.height + 2 * Look.margin

        Column {
            id: about
            x: Look.margin; y: Look.margin
            width: place.width - 2 * x
            spacing: 30

            Picture { name: "image"; art: "brain"; size: page.horizontal ? 180 : 300; anchors.horizontalCenter: parent.horizontalCenter }
            Label { name: "module"; width: parent.width; align: Text.AlignHCenter; size: 72; weight: 900; lines: 2 }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: lesson.active
                spacing: 24
                LessonNumber { name: "number" }
                Label { id: lesson; name: "title"; y: 9; width: Math.min(implicitWidth, about.width - 108); color: Look.quiet; weight: 800; lines: 2 }
            }
            Item {
                width: parent.width; height: steps.height
                Bar { name: "progress"; anchors { left: parent.left; right: steps.left; rightMargin: 30; verticalCenter: parent.verticalCenter } color: Look.right }
                Label { id: steps; name: "steps"; anchors.right: parent.right; kind: "secondary"; weight: 800 }
            }
            Label { name: "timer"; width: parent.width; align: Text.AlignHCenter; kind: "secondary"; color: Look.actText; text: "The timer waits until you resume." }
        }
    }
    Card {
        id: choices
        x: page.horizontal ? page.width / 2 + Look.gap / 2 : place.x
        y: page.horizontal ? (page.height - height) / 2 : place.y + place.height + Look.gap
        width: page.column
        height: list.height + 48

        Column {
            id: list
            y: 24
            width: parent.width
            Choice { name: "previous"; icon: "arrow-left"; text: "Previous step" }
            Choice { name: "cheatsheet"; icon: "list-numbers"; text: "Numbers cheat sheet" }
            Choice { name: "restart"; icon: "arrow-counter-clockwise"; text: "Restart lesson"; ink: Look.wrongText; tint: ink }
            Choice { name: "settings"; icon: "gear"; text: "Palace settings" }
            Choice { name: "support"; icon: "lifebuoy"; text: "Support" }
            Choice { name: "exit"; icon: "sign-out"; text: "Exit lesson" }
        }
    }
    Button {
        name: "resume"
        x: place.x
        y: page.horizontal ? Math.max(place.y + place.height + 24, choices.y + choices.height - height) : page.height - height - Device.safeBottom - 90
        width: page.column
        icon: "play"
        text: "Resume"
    }
}
