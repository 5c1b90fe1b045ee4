import QtQuick
import Engine as Engine
import Kit

Engine.Label {
    id: line
    width: parent ? parent.width : 0
    implicitHeight: shown.height + 18

    Rectangle { anchors.centerIn: parent; width: shown.contentWidth + 54; height: line.height; radius: 27; color: Qt.alpha(Look.veil, 0.8) }
    Txt {
        id: shown
        x: 27; y: 9; width: line.width - 2 * x
        text: line.text.replace(/<[^>]*>/g, "") // a cue's tags are neither shown nor obeyed
        color: Look.snow
        horizontalAlignment: Text.AlignHCenter
    }
}
