import QtQuick
import Kit

PopupFrame {
    view: "palace::TransferRoomInfoPopupView"

    RemotePicture {
        name: "image"
        width: parent.width; height: Device.landscape ? 300 : 450
        radius: 48
        spinning: status !== "shown"
    }
    PopupTitle { name: "palace" }
    PopupText { name: "room" }
    Gap {}
    Button { name: "close"; text: "Got it" }
}
