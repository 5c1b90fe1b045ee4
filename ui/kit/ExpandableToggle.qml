import QtQuick
import Engine as Engine

// A card whose header, its `text` or what `header` holds, opens and closes the column that stands in it.
Engine.Toggle {
    id: toggle
    default property alias content: column.data
    property alias header: top.data
    property alias headerHeight: top.height
    property alias spacing: column.spacing
    property real padding: Look.margin
    property alias arrow: arrow.visible
    property real scaleDuration: 0.1
    property real passing: -1 // how far it is open, while its view moves it
    readonly property real openness: passing >= 0 ? passing : on ? 1 : 0

    view: "ui::ExpandableToggle"
    width: parent.width
    implicitHeight: top.height + body.height
    holder: column
    activeFocusOnTab: interactable || activeFocus
    Accessible.role: Accessible.Button
    Accessible.name: text
    Accessible.checked: on

    Card { anchors.fill: parent }
    Item {
        id: top
        width: toggle.width
        height: Math.max(180, title.height + 96)
        Txt { id: title; x: Look.margin; width: arrow.x - x - 24; anchors.verticalCenter: parent.verticalCenter; kind: "card"; text: toggle.text }
        Icon {
            id: arrow
            x: parent.width - 108; z: 1
            anchors.verticalCenter: parent.verticalCenter
            icon: "caret-down"; size: 54; color: Look.quiet
            rotation: 180 * toggle.openness
        }
    }
    MouseArea {
        id: body
        y: top.height
        width: toggle.width
        height: (column.height + column.x) * toggle.openness
        visible: toggle.openness > 0
        clip: toggle.openness < 1
        Column { id: column; x: toggle.padding; width: toggle.width - 2 * x; spacing: 24 }
    }
    FocusRing { radius: 72 }
}
