import QtQuick
import Kit

PopupFrame {
    view: "palace::OpenRoomSuccessPopupView"
    art: "trophy"

    Label { name: "description"; width: parent.width; align: Text.AlignHCenter; size: 69; weight: 900 }
    RoomHeading {}
    Gap {}
    Button { name: "close"; text: "Great" }
}
