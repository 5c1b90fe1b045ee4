import QtQuick
import Kit

PopupFrame {
    view: "ui::GenericPopupView"

    PopupTitle { name: "title"; lines: 3 }
    PopupText { name: "message"; lines: Device.landscape ? 4 : 14 }
    Gap {}
    Button { name: "yes" }
    Button { name: "no"; kind: "light" }
    Link { name: "cancel"; width: parent.width }
}
