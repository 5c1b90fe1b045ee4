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
        PopupTitle { name: "header"; rich: true; lines: 2 }
        PopupText { name: "description"; rich: true; lines: 5 }
    }
}
