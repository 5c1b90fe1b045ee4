import QtQuick

// A button that is only its icon. Give it a `text` all the same, for screen readers.
Pressable {
    id: button
    property alias icon: shown.icon
    property alias color: shown.color
    property alias size: shown.size

    implicitWidth: Look.touch
    implicitHeight: Look.touch

    Icon { id: shown; anchors.centerIn: parent; scale: button.down ? 0.85 : 1; opacity: button.interactable ? 1 : 0.35 }
}
