import QtQuick
import Kit

// The looks of a HeldItem. What stands in it lies on its face.
Panel {
    id: tile
    default property alias content: face.data
    property alias receiver: receiver
    property real hold
    property bool carried
    property string mark // "right" or "wrong"
    property bool inUse
    readonly property string mood: carried || hold === 1 ? "act" : mark || (inUse ? "act" : "")
    readonly property color ink: mark ? Look[mark + "Text"] : Look.ink

    z: carried ? 1 : 0
    Behavior on z { NumberAnimation { duration: 150 } } // it glides home in front of the others

    Raised {
        radius: 48
        color: tile.mark ? Look[tile.mark + "Soft"] : Look.card
        edge: tile.mood ? Look[tile.mood] : Look.edge
        border.width: tile.mood ? 7 : 4
        border.color: tile.mood ? Look[tile.mood] : Look.line

        Loader {
            active: tile.hold > 0
            x: 7; y: 7
            sourceComponent: Item {
                width: tile.hold * fill.width
                height: fill.height
                clip: true
                Rectangle { id: fill; width: tile.width - 14; height: tile.height - 26; radius: 41; color: Look.actSoft }
            }
        }
    }
    Item { id: face; width: tile.width; height: tile.height - 12 }
    TouchArea { id: receiver; name: "receiver"; anchors.fill: parent }
}
