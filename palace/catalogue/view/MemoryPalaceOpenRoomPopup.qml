import QtQuick
import Kit

PopupFrame {
    id: popup
    view: "palace::MemoryPalaceOpenRoomPopupView"

    RemotePicture {
        name: "preview"
        width: parent.width; height: Device.landscape ? 300 : 450
        radius: 48
        spinning: status === "loading" || status === "blank"
    }
    RoomHeading {}
    PopupText { name: "description" }
    Gap {}
    Button { name: "unlock"; kind: "reward"; text: "Unlock" }
    Link { name: "close"; width: parent.width; text: "Not now" }
    PalacePopupBar { parent: popup; showsBalance: true }
}
