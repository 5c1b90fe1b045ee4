import QtQuick
import Kit

Stack {
    property alias titleSize: title.size
    property alias buttonKind: button.kind

    view: "learning::RateAppGroup"
    spacing: 18

    Label { id: title; name: "title"; width: parent.width; align: Text.AlignHCenter; rich: true; size: 69; weight: 900 }
    Label { name: "subtitle"; width: parent.width; align: Text.AlignHCenter; rich: true; size: 44; color: Look.quiet }
    Gap {}
    Button { id: button; name: "rateAppButton"; icon: "star" }
}
