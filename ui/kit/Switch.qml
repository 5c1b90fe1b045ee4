import QtQuick
import Engine as Engine

Engine.Toggle {
    id: toggle
    implicitWidth: 150
    implicitHeight: Look.touch
    opacity: interactable ? 1 : 0.5
    activeFocusOnTab: interactable || activeFocus
    Accessible.role: Accessible.CheckBox
    Accessible.name: text
    Accessible.checked: on

    Rectangle {
        width: 150; height: 90; radius: 45
        anchors.centerIn: parent
        color: toggle.on ? Look.act : Look.line
        Behavior on color { ColorAnimation { duration: 600 } }

        Rectangle {
            x: toggle.on ? 69 : 9; y: 9
            width: 72; height: 72; radius: 36
            color: Look.snow
            Behavior on x { NumberAnimation { duration: 400; easing.type: Easing.InOutBack } }
        }
    }
    FocusRing {}
}
