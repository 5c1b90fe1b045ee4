import QtQuick
import Kit

Stack {
    property alias titleSize: title.size
    property alias buttonKind: button.kind

    view: "learning::RateAppGroup"
    spacing: 18

    PopupTitle { id: title; name: "title"; rich: true }
    PopupText { name: "subtitle"; rich: true }
    Gap {}
    Button { id: button; name: "rateAppButton"; icon: "star" }
}
