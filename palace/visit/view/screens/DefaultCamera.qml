import QtQuick
import Kit

Panel {
    name: "DefaultCamera"
    view: "palace::DefaultCameraView"
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Look.ground }
    Picture { name: "still"; anchors.fill: parent; fillMode: Image.PreserveAspectCrop }
}
