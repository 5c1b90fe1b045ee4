import QtQuick
import Kit

PopupFrame {
    view: "learning::RateAppSuccessPopupView"
    art: "coin"

    PopupTitle { name: "title" }
    PopupText { text: "Thank you for your review." }
    Gap {}
    Button { name: "closeButton"; kind: "reward"; text: "Great" }
}
