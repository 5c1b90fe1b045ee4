import QtQuick
import Kit

PopupFrame {
    view: "ui::GenericPopupView"

    Label { name: "title"; width: parent.width; align: Text.AlignHCenter; size: 69; weight: 900; lines: 3 }
    Label { name: "message"; width: parent.width; align: Text.AlignHCenter; size: 44; color: Look.quiet; lines: Device.landscape ? 4 : 14 }
    Gap {}
    Button { name: "yes" }
    Button { name: "no"; kind: "light" }
    Link { name: "cancel"; width: parent.width }
}
