import QtQuick
import Engine as Engine

// An answer that can be chosen. Judged, its state is "right" or "wrong". What stands in it lies on its face.
Engine.Toggle {
    id: tile
    default property alias content: raised.content
    readonly property string mood: state || (on ? "act" : "")
    readonly property color ink: mood ? Look[mood + "Text"] : Look.ink

    implicitHeight: 180
    activeFocusOnTab: interactable || activeFocus
    takesEnter: !on
    Accessible.role: Accessible.CheckBox
    Accessible.name: text
    Accessible.checked: on

    Raised {
        id: raised
        radius: 60
        down: tile.down
        color: tile.mood ? Look[tile.mood + "Soft"] : Look.card
        edge: tile.mood ? Look[tile.mood] : Look.edge
        border.width: tile.mood ? 7 : 4
        border.color: tile.mood ? Look[tile.mood] : Look.line
    }
    FocusRing { radius: 72 }
}
