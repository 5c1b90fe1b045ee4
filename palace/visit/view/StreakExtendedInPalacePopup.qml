import QtQuick
import Kit

PopupFrame {
    view: "palace::StreakExtendedInPalacePopupView"
    art: Device.landscape ? "" : "fire"

    Label { name: "header"; width: parent.width; align: Text.AlignHCenter; size: 75; weight: 900 }
    RewardAmount {}
    Item {
        width: parent.width
        height: week.height * week.scale
        StreakTimeline { id: week; name: "timeline"; width: 1017; scale: parent.width / width; transformOrigin: Item.TopLeft }
    }
    Gap {}
    Button { name: "close" }
}
