import QtQuick

// Covers a form while its request runs, and puts the keyboard away.
TouchArea {
    name: "overlay"
    active: false
    anchors.fill: parent
    onVisibleChanged: if (visible) forceActiveFocus()
}
