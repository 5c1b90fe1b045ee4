import QtQuick
import Kit

// Stands on a place of the map, and keeps its size while that zooms: a city's dot, or the ring around a small country.
Panel {
    id: marker
    property string kind // "city", "ring", or none where the country itself is enough
    property string look: "Default"
    readonly property color color: look === "Selected" ? Look.act : look === "Correct" ? Look.right : look === "Wrong" ? Look.wrong : Look.snow

    z: look === "Default" ? 0 : 1

    Rectangle {
        anchors.centerIn: parent
        visible: marker.kind === "city"
        width: marker.look === "Selected" ? 60 : 45
        height: width
        radius: width / 2
        color: marker.color
        border.width: 9
        border.color: marker.look === "Default" ? Look.act : Look.snow
    }
    Rectangle {
        readonly property bool isMarked: marker.color !== Look.snow
        anchors.centerIn: parent
        visible: marker.kind === "ring"
        width: 60
        height: 60
        radius: 30
        color: Qt.alpha(marker.color, isMarked ? 0.35 : 0.2)
        border.width: isMarked ? 9 : 5
        border.color: isMarked ? marker.color : Look.actText
    }
}
