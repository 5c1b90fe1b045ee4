import QtQuick
import Kit

PopupFrame {
    view: "palace::MemoryPalaceTransferRewardPopupView"
    art: "trophy"

    PopupTitle { text: "Milestone reached!" }
    PopupText { text: "This room now stays longer." }
    RewardAmount {}
    Gap {}
    Button { name: "main" }
}
