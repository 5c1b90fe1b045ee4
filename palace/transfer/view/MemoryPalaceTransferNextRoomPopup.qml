import QtQuick
import Kit

PopupFrame {
    view: "palace::MemoryPalaceTransferNextRoomPopupView"

    Art {
        anchors.horizontalCenter: parent.horizontalCenter
        art: "palace"
        Panel {
            name: "counter"
            x: parent.width - 54
            width: Math.max(90, count.width + 42); height: 90
            Rectangle { anchors.fill: parent; radius: 45; color: Look.wrongEdge }
            Label { id: count; name: "count"; anchors.centerIn: parent; weight: 900; color: Look.snow }
        }
    }
    PopupTitle { text: "One more room?" }
    PopupText { text: "Another one is waiting for you." }
    Gap {}
    Button { name: "main"; text: "Next room" }
    Link { name: "close"; width: parent.width; text: "Not now" }
}
