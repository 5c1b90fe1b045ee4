import QtQuick
import Kit

// Why the app is about to ask for something: a picture, a title, the reasons, and the buttons that are put in.
Page {
    property alias art: picture.art
    property alias title: title.text
    property alias text: message.text
    property alias reasons: reasons.data
    default property alias buttons: buttons.data

    data: Body {
        Column {
            y: (buttons.y - height) / 2
            width: parent.width
            spacing: 36

            Halo { id: picture }
            Gap {}
            Label { id: title; width: parent.width; align: Text.AlignHCenter; kind: "heading"; size: 90 }
            Label { id: message; width: parent.width; align: Text.AlignHCenter; color: Look.quiet }
            Gap {}
            Column { id: reasons; width: parent.width }
        }
        Column { id: buttons; y: parent.height - height; width: parent.width; spacing: 12 }
    }
}
