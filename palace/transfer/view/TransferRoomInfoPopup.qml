import QtQuick
import Kit

PopupFrame {
    view: "palace::TransferRoomInfoPopupView"

    RemotePicture { name: "image"; anchors.horizontalCenter: parent.horizontalCenter; size: 300; spinning: status !== "shown" }
    PopupTitle { name: "palace" }
    PopupText { name: "room" }
    Gap {}
    Button { name: "close"; text: "Got it" }
}
