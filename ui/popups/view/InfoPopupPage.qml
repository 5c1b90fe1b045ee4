import QtQuick
import Kit

Panel {
    view: "ui::InfoPopupPageComponent"

    Column {
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
        spacing: 24

        RemotePicture {
            name: "image"
            width: parent.width
            height: Device.landscape || status === "blank" || status === "failed" ? 0 : 330
        }
        Label { name: "header"; width: parent.width; size: 75; weight: 900; rich: true; lines: 2 }
        Label { name: "description"; width: parent.width; color: Look.quiet; rich: true; lines: 5 }
    }
}
