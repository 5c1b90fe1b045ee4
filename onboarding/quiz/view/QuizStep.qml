import QtQuick
import Kit

// What all steps of the quiz share: heading and subheading, what stands in it below them, and one button.
Page {
    id: step
    default property alias content: below.data
    property alias above: above.data
    property alias hasButton: button.active
    property bool hasHeader: true
    property bool centred: false // in the room that there is

    mainButton: button.active ? button : null

    ScrollView {
        id: scroll
        y: Device.safeTop + (step.hasHeader ? Look.touch : 0)
        width: parent.width
        height: body.y + body.height - y - (button.active ? button.height + 30 : 0)
        before: step.centred ? Math.max(66, (height - column.height) / 2 - after) : 66

        Column {
            id: column
            width: parent.width
            spacing: 66

            Column { id: above; width: parent.width }
            Column {
                width: parent.width
                spacing: 24
                TextWithTextThemeUpdater { name: "textHeading"; width: parent.width; kind: "heading" }
                Label { name: "textSubheading"; width: parent.width; color: Look.quiet }
            }
            Column { id: below; width: parent.width; spacing: 66 }
        }
    }
    Body {
        id: body
        LessonButtonComponent {
            id: button
            name: "buttonContinue"
            text: "Continue"
            anchors.bottom: parent.bottom
            usable: interactable || !!step.Window.activeFocusItem?.preeditText // a press makes that the answer
        }
    }
}
