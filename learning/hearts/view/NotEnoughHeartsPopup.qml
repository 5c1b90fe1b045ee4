import QtQuick
import Kit

PopupFrame {
    view: "learning::NotEnoughHeartsPopupView"
    art: Device.landscape ? "" : "broken-heart"

    Label { name: "title"; width: parent.width; align: Text.AlignHCenter; size: 75; weight: 900 }
    Label { name: "message"; x: 84; width: parent.width - 168; align: Text.AlignHCenter; color: Look.quiet }
    HeartsBar { name: "hearts" }
    Gap {}
    Button { name: "takeABreak"; text: "Take a break" }
}
