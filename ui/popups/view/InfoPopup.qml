import QtQuick
import Kit

PopupFrame {
    view: "ui::InfoPopupView"

    PagerComponent { name: "pager"; width: parent.width; height: Device.landscape ? 690 : 930; arrows: true }
    Button { name: "close"; text: "Got it" }
}
