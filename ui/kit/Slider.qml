import QtQuick
import Engine as Engine

Engine.Slider {
    id: slider
    implicitHeight: Look.touch
    opacity: interactable ? 1 : 0.5
    activeFocusOnTab: interactable || activeFocus
    Accessible.role: Accessible.Slider
    Keys.onLeftPressed: slide(share - 0.1)
    Keys.onRightPressed: slide(share + 0.1)

    Bar { width: slider.width; anchors.verticalCenter: parent.verticalCenter; value: (knob.x + knob.width / 2) / width }
    Card {
        id: knob
        x: slider.share * (slider.width - width)
        width: 84; height: 84; radius: 42
        anchors.verticalCenter: parent.verticalCenter
        color: Look.snow
        border.width: 7
        border.color: Look.act
        scale: slider.down ? 1.15 : 1
    }
    FocusRing {}
}
