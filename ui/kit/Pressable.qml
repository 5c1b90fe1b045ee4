import QtQuick
import Engine as Engine

// A button without looks of its own: a card or a row that can be pressed. Its `text` is what a screen reader says.
Engine.Button {
    id: button
    property int radius: 54
    property real slack: 0 // how far it takes touches above and below what is seen, which the ring surrounds

    activeFocusOnTab: interactable || activeFocus
    Accessible.role: Accessible.Button
    Accessible.name: text

    Loader {
        active: button.activeFocus
        anchors { fill: parent; topMargin: button.slack; bottomMargin: button.slack }
        z: 1
        sourceComponent: FocusRing { visible: true; radius: button.radius + 12 }
    }
}
