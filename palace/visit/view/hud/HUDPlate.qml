import QtQuick
import Kit

// What a text or a button stands on, so that it can be read over any room.
Rectangle {
    z: -1
    anchors.fill: parent
    radius: Math.min(66, height / 2)
    color: Qt.alpha(Look.night, 0.82)
    border { width: 3; color: Qt.alpha(Look.snowEdge, 0.35) } // for dark rooms
}
