import QtQuick
import Kit

// The root of a step's screen. What stands in it scrolls under the question, between the header and the main button.
Page {
    id: page
    default property alias content: scroll.content
    property alias header: header
    property alias spacing: scroll.spacing
    property alias art: art.art // above the question
    property alias footer: footer.data // buttons that stand in for the main one
    property real lead: 0 // further room above the question
    property bool asksSeveral // then a question of one line takes the room of two, so that nothing jumps
    readonly property real room: scroll.height - heading.height - 72 - scroll.spacing // for the content
    readonly property real covered: scroll.after - 36 // of that, by the sheet

    Keys.forwardTo: activeFocus ? [statement.button, main] : []

    ScrollView {
        id: scroll
        name: "scroll"
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: main.top; bottomMargin: 24 }
        before: 36 + page.lead
        after: 36 + Math.max(0, y + height - statement.upperEdge) // what the sheet covers can be scrolled out
        interactive: extent > 0

        Column {
            id: heading
            width: parent.width
            height: Math.max(implicitHeight, page.asksSeveral ? 222 : 0)
            spacing: 9
            Art { id: art; visible: art.art; size: 210; height: 240; verticalAlignment: Image.AlignTop }
            Label { name: "instruction"; width: parent.width; kind: "caps"; size: text.length > 34 ? 36 : 39; weight: 900; balanced: true; color: Look.actText }
            Label { name: "question"; width: parent.width; kind: "heading"; size: text.length > 56 ? 69 : 81 }
        }
    }
    ShiftComponent { name: "loading"; anchors.fill: scroll }
    LessonButtonComponent {
        id: main
        name: "main"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        anchors.bottomMargin: Device.keyboardHeight > 0 ? Device.keyboardHeight + 36 : Device.safeBottom + 90
        width: Math.min(page.width, Look.column) - 2 * Look.margin

        // A touch on the button ends the typing first, so that the same touch can submit it.
        MouseArea {
            anchors.fill: parent
            onPressed: mouse => {
                page.forceActiveFocus()
                mouse.accepted = false
            }
        }
    }
    Item { id: footer; anchors.fill: main }
    LessonHeaderPortrait { id: header; name: "header" } // after the answer, where the tab key begins
    LessonPopupComponent {
        id: statement
        name: "statement"
        offsetForLessonHeader: header.y + header.height
    }
    TouchArea { name: "blocker"; anchors.fill: parent }
}
