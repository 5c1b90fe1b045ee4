import QtQuick
import Kit

PopupFrame {
    view: "palace::MemoryPalaceTransferRewardPopupView"
    art: "trophy"

    PopupTitle { text: "Milestone reached!" }
    PopupText { text: "The next recall in time makes it stay longer." }
    RewardAmount {}
    Gap {}
    Button { name: "main" }
}
