import QtQuick
import Kit

PopupFrame {
    view: "learning::RateAppPopupView"
    art: Device.landscape ? "" : "star"

    RateAppGroup { name: "rateAppGroup" }
    Link { name: "cancelButton"; width: parent.width; text: "Not now" }
}
