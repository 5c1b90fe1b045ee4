import QtQuick
import Engine as Engine

Engine.Slider {
    id: slider
    readonly property color color: interactable ? Look.act : Qt.tint(Look.line, Qt.alpha(Look.quiet, 0.5))

    implicitHeight: Look.touch
    activeFocusOnTab: interactable || activeFocus
    Accessible.role: Accessible.Slider
    Keys.onLeftPressed: slide(value - 0.1)
    Keys.onRightPressed: slide(value + 0.1)

    Bar { color: slider.color; width: slider.width; anchors.verticalCenter: parent.verticalCenter; value: (knob.x + knob.width / 2) / width }
    Card {
        id: knob
        x: slider.value * (slider.width - width)
        width: 84; height: 84; radius: 42
        anchors.verticalCenter: parent.verticalCenter
        color: Look.snow
        border.width: 7
        border.color: slider.color
        scale: slider.down ? 1.15 : 1
    }
    FocusRing {}
}
