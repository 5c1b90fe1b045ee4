import QtQuick
import Kit

DropDownFrame {
    view: "learning::HeartsPopupView"
    title: "Hearts"

    HeartsBar { name: "hearts" }
    Txt {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        color: Look.quiet
        text: "A mistake costs one heart. Hearts come back with time, even while you are away."
    }
}
