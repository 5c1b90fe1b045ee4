import QtQuick
import Kit

PopupFrame {
    view: "palace::TransferRoomInfoPopupView"

    RemotePicture { name: "image"; anchors.horizontalCenter: parent.horizontalCenter; size: 300; spinning: status !== "shown" }
    Label { name: "palace"; width: parent.width; align: Text.AlignHCenter; size: 75; weight: 900 }
    Label { name: "room"; width: parent.width; align: Text.AlignHCenter; color: Look.quiet }
    Gap {}
    Button { name: "close"; text: "Got it" }
}
