import QtQuick
import Kit

PopupFrame {
    view: "palace::MemoryPalaceTransferRewardPopupView"
    art: "trophy"

    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 75; weight: 900; text: "Milestone reached!" }
    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Look.quiet; text: "This room now stays longer." }
    RewardAmount {}
    Gap {}
    Button { name: "main" }
}
