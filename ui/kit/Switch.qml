import QtQuick
import Engine as Engine

Engine.Toggle {
    id: toggle
    property real shade: on ? 1 : 0
    property real knob: on ? 1 : 0
    property bool settled: false // what a screen sets while it opens is shown at once

    function settle() { settled = visible }

    implicitWidth: 150
    implicitHeight: Look.touch
    opacity: interactable ? 1 : 0.5
    activeFocusOnTab: interactable || activeFocus
    Accessible.role: Accessible.CheckBox
    Accessible.name: text
    Accessible.checked: on
    onVisibleChanged: Qt.callLater(settle)
    Component.onCompleted: Qt.callLater(settle)
    Behavior on shade { enabled: toggle.settled; NumberAnimation { duration: 600; easing.type: Easing.OutQuad } }
    Behavior on knob { enabled: toggle.settled; NumberAnimation { duration: 400; easing.type: Easing.InOutBack } }

    Rectangle {
        width: 150; height: 90; radius: 45
        anchors.centerIn: parent
        color: Qt.tint(Look.line, Qt.alpha(Look.act, toggle.shade))
        Rectangle { x: 9 + 60 * toggle.knob; y: 9; width: 72; height: 72; radius: 36; color: Look.snow }
    }
    FocusRing {}
}
