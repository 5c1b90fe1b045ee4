import QtQuick
import Kit

DropDownFrame {
    view: "learning::HeartsPopupView"
    title: "Hearts"

    HeartsBar { name: "hearts" }
    PopupText { text: "Each mistake costs a heart.\nThey grow back while you rest." }
}
