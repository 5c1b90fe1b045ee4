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
        text: "Each mistake costs a heart.\nThey grow back while you rest."
    }
}
