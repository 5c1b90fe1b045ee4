import QtQuick
import Kit

PopupFrame {
    view: "learning::RateAppSuccessPopupView"
    art: "coin"

    Label { name: "title"; width: parent.width; align: Text.AlignHCenter; size: 69; weight: 900 }
    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 44; color: Look.quiet; text: "Thank you for your review." }
    Gap {}
    Button { name: "closeButton"; kind: "reward"; text: "Great" }
}
