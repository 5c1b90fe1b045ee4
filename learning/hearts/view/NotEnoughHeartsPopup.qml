import QtQuick
import Kit

PopupFrame {
    view: "learning::NotEnoughHeartsPopupView"
    art: Device.landscape ? "" : "broken-heart"

    PopupTitle { name: "title" }
    PopupText { name: "message" }
    HeartsBar { name: "hearts" }
    Gap {}
    Button { name: "takeABreak"; text: "Take a break" }
}
