import QtQuick
import Engine as Engine

// A button without looks of its own: a card or a row that can be pressed. Its `text` is what a screen reader says.
Engine.Button {
    id: button
    property int radius: 54

    activeFocusOnTab: interactable || activeFocus
    Accessible.role: Accessible.Button
    Accessible.name: text

    Loader {
        active: button.activeFocus
        anchors.fill: parent
        z: 1
        sourceComponent: FocusRing { visible: true; radius: button.radius + 12 }
    }
}
