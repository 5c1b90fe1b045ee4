import QtQuick
import Kit

// A text of more than four lines is cut until the sheet is expanded, if it is `expandable`.
Panel {
    id: root
    property bool expandable: false
    property real offsetForLessonHeader: 0 // stays free above it
    readonly property real upperEdge: sheet.y
    readonly property alias button: button

    anchors.fill: parent

    TouchArea {
        id: sheet
        name: "sheet"
        property string mood: "right"
        property real raised: 0    // 0 to 1
        property real expansion: 0 // the same
        readonly property color ink: Look.at(this)[mood + "Text"]
        readonly property real foot: Device.safeBottom + 90
        readonly property real shrunk: root.expandable ? Math.min(content.height, 268) : content.height
        readonly property real available: root.height / scale - root.offsetForLessonHeader - text.y - Look.touch - button.height - foot
        readonly property real expanded: Math.max(shrunk, Math.min(content.height, available))

        active: false
        y: root.height - height + (1 - raised) * height * scale
        width: root.width
        height: button.y + button.height + foot
        transformOrigin: Item.Bottom

        Rectangle { width: sheet.width; height: sheet.height; radius: 72; color: Look.at(this)[sheet.mood + "Soft"] }
        Rectangle { y: sheet.height - 72; width: sheet.width; height: 72; color: Look.at(this)[sheet.mood + "Soft"] }
        Mark { x: button.x; y: 60; size: 90; mark: sheet.mood; color: sheet.ink }
        Label { name: "verdict"; x: button.x + 111; y: 57; width: button.width - 111; size: 69; weight: 900; lines: 1; color: sheet.ink }
        ScrollView {
            id: text
            name: "text"
            y: 174
            width: sheet.width
            height: sheet.shrunk + sheet.expansion * (sheet.expanded - sheet.shrunk)
            after: 0
            interactive: sheet.expansion === 1 && extent > 0
            Label { id: content; name: "content"; width: parent.width; balanced: true }
        }
        Link {
            id: more
            name: "more"
            active: content.height > sheet.shrunk
            x: button.x; y: text.y + text.height
            text: "See more"
            color: sheet.ink
        }
        LessonButtonComponent {
            id: button
            name: "button"
            x: (sheet.width - width) / 2
            y: text.y + text.height + (more.active ? more.height : 48)
            width: Math.min(sheet.width, Look.column) - 2 * Look.margin
            kind: sheet.mood
        }
    }
    // Only once it has come or gone may the next tap do something, there or beneath.
    TouchArea { anchors.fill: parent; active: sheet.active && sheet.raised < 1 }
}
