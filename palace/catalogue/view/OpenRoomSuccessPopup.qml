import QtQuick
import Kit

PopupFrame {
    view: "palace::OpenRoomSuccessPopupView"
    art: "trophy"

    PopupTitle { name: "description" }
    RoomHeading {}
    Gap {}
    Button { name: "close"; text: "Great" }
}
