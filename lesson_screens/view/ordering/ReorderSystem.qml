import QtQuick
import Kit

// Rows of one height, each at its `place`.
Panel {
    id: system
    property real covered // at its lower end, by the sheet

    name: "reorderSystem"
    view: "lesson_screens::ReorderSystemComponent"
    width: parent.width

    AutoScrollComponent {
        id: list
        name: "list"
        x: -Look.margin
        width: system.width + 2 * Look.margin
        height: system.height
        after: system.covered
        interactive: extent > 0
        threshold: Math.min(240, height / 4)
        maxSpeed: 2700 / Math.max(extent, 1)

        Item {
            width: parent.width
            height: rows.children.length * rows.step

            Rectangle {
                visible: rows.shadowPlace >= 0
                y: rows.shadowPlace * rows.step
                width: rows.width; height: rows.rowHeight; radius: 48
                color: Look.line
            }
            Panel {
                id: rows
                property real holdTime: 0.2
                property real spacing: 18
                property int shadowPlace: -1
                readonly property bool hasOneRow: children.length < 2
                readonly property real rowHeight: Math.max(156, ...Array.from(children, row => row.implicitHeight))
                readonly property real step: rowHeight + spacing

                name: "rows"
                anchors.fill: parent
            }
        }
    }
}
