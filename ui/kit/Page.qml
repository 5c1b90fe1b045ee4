import QtQuick

// The root of a screen: its ground, which reaches the edges and keeps touches from what lies under it. A touch on it
// puts the keyboard away.
Panel {
    id: page
    property alias color: ground.color
    property alias gradient: ground.gradient

    anchors.fill: parent

    Rectangle { id: ground; anchors.fill: parent; color: Look.ground }
    MouseArea { anchors.fill: parent; onPressed: page.forceActiveFocus(); onWheel: wheel => wheel.accepted = true }
}
