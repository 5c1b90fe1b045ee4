import QtQuick
import Kit

// The root of a step's screen. What stands in it scrolls under the question, between the header and the main button.
Page {
    id: page
    default property alias content: scroll.content
    property alias header: header
    property alias spacing: scroll.spacing
    property alias above: above.data // a picture over the question
    property alias mainKind: main.kind // "light" while something else on the page comes first
    property alias footer: footer.data // buttons that stand in for the main one
    property alias main: main // a page that lies on its side may move it
    property real lead: 0 // further room above the question
    property bool asksSeveral // then a question of one line takes the room of two, so that nothing jumps
    readonly property real room: scroll.height - heading.height - 72 - scroll.spacing // for the content
    readonly property BottomSheet sheet: statement.children[0] as BottomSheet // explains an answer; it is made for the first one
    readonly property real covered: scroll.after - 36 // of that, by the sheet

    wantsKeys: false // its view gives them
    mainButton: sheet?.button.visible ? sheet.button : null

    ScrollView {
        id: scroll
        name: "scroll"
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: main.top; bottomMargin: 24 }
        before: 36 + page.lead
        after: 36 + Math.max(0, y + height - (page.sheet?.upperEdge ?? page.height)) // what the sheet covers can be scrolled out
        interactive: extent > 0

        Column {
            id: heading
            width: parent.width
            height: Math.max(implicitHeight, page.asksSeveral ? 222 : 0)
            spacing: 9
            Column { id: above }
            Label { name: "instruction"; width: parent.width; kind: "caps"; size: text.length > 34 ? 36 : 39; weight: 900; balanced: true; color: Look.actText }
            Label { name: "question"; width: parent.width; kind: "heading"; size: text.length > 56 ? 69 : 81 }
        }
    }
    ShiftComponent { name: "loading"; anchors.fill: scroll }
    LessonButtonComponent {
        id: main
        name: "main"
        x: (page.width - width) / 2
        y: page.height - height - (Device.keyboardHeight > 0 ? Device.keyboardHeight + 36 : Device.safeBottom + 90)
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
    // After the answer, where the tab key begins. It stands still on its ground while steps change under it.
    LessonHeaderPortrait {
        id: header
        name: "header"
        Rectangle { z: -1; x: (header.width - width) / 2; y: -header.y; width: page.width; height: header.height - y; color: page.color }
    }
    Panel {
        id: statement
        readonly property real offsetForLessonHeader: header.y + header.height
        name: "statement"
        anchors.fill: parent
    }
    TouchArea { name: "blocker"; anchors.fill: parent }
}
