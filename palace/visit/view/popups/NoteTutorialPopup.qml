import QtQuick
import Kit

PopupFrame {
    id: popup
    view: "palace::NoteTutorialPopupView"
    art: "bookmark"

    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 69; weight: 900; text: "Leave yourself notes" }
    Txt {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        size: 44; color: Look.quiet
        text: "Tap the name of an object to write down what you keep there."
    }
    Gap {}
    Button { name: "close"; text: "Got it" }

    PalacePopupBar { name: "popupBar"; parent: popup }
}
