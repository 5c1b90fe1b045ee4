import QtQuick
import Kit

PopupFrame {
    view: "ui::StandInPopupView"
    art: "construction"

    Label { name: "title"; width: parent.width; align: Text.AlignHCenter; size: 75; weight: 900 }
    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Look.quiet; text: "This part is not built yet.\nCome back soon!" }
    Gap {}
    Button { name: "back"; text: "Back" }
}
