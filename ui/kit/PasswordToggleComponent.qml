import QtQuick
import Engine as Engine

// The eye that stands in a password's `field`. It masks the field, unless it is on.
Engine.Toggle {
    id: toggle
    required property Field field

    anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
    width: Look.touch
    height: Look.touch
    text: "Show password"
    activeFocusOnTab: true
    Accessible.role: Accessible.CheckBox
    Accessible.name: text
    Accessible.checked: on

    Binding { target: toggle.field; property: "masked"; value: !toggle.on }
    Binding { target: toggle.field; property: "reserved"; value: toggle.width + 12 }
    Icon { anchors.centerIn: parent; icon: toggle.on ? "eye-slash" : "eye"; size: 66; color: Look.quiet; scale: toggle.down ? 0.85 : 1 }
    FocusRing { anchors.margins: 6; radius: 42 }
}
