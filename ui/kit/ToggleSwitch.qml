import QtQuick

// A switch with a short word beside its knob, while that rests.
Switch {
    id: toggle
    property string labelOn
    property string labelOff

    Txt {
        x: toggle.width / 2 + (toggle.on ? -34 : 36) - width / 2
        anchors.verticalCenter: parent.verticalCenter
        visible: toggle.knob === (toggle.on ? 1 : 0)
        text: toggle.on ? toggle.labelOn : toggle.labelOff
        size: 36
        weight: 900
        color: toggle.on ? Look.snow : Look.quiet
    }
}
