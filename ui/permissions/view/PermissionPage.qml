import QtQuick
import Kit

// Why the app is about to ask for something: a picture, a title, the reasons, and the buttons that are put in.
Page {
    id: page
    property alias art: picture.art
    property alias title: title.text
    property alias text: message.text
    property alias reasons: reasons.data
    default property alias buttons: buttons.data

    data: Body {
        margin: Look.formMargin

        Column {
            y: (buttons.y - height) / 2
            width: parent.width
            spacing: 36

            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 510; height: 510; radius: 255
                color: Look.actSoft
                Art { id: picture; anchors.centerIn: parent; size: 330 }
            }
            Gap {}
            Txt { id: title; width: parent.width; horizontalAlignment: Text.AlignHCenter; kind: "heading"; size: 90 }
            Txt { id: message; width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Look.quiet }
            Gap {}
            Column { id: reasons; width: parent.width }
        }
        Column { id: buttons; y: parent.height - height; width: parent.width; spacing: 12 }
    }
}
