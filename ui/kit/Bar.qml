import QtQuick
import Engine as Engine

Engine.Progress {
    id: bar
    property color color: Look.act
    property alias track: track.color

    implicitHeight: 30
    Accessible.role: Accessible.ProgressBar
    Accessible.name: Math.round(value * 100) + "%"

    Rectangle { id: track; anchors.fill: parent; radius: height / 2; color: Look.at(this).line }
    Rectangle {
        visible: bar.value > 0
        width: Math.max(height, bar.width * bar.value); height: bar.height; radius: height / 2
        color: bar.color
        Rectangle { x: 18; y: 6; width: parent.width - 36; height: 7; radius: 4; color: Look.shine }
    }
}
