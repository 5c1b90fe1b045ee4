import QtQuick
import Kit

Page {
    view: "profile::ProfileScreenView"

    ScrollView {
        anchors { fill: parent; topMargin: Device.safeTop; bottomMargin: Look.bottomPanel }
        before: 30

        Txt { kind: "title"; text: "Profile" }
        Card {
            width: parent.width
            height: who.height + 2 * 72

            Column {
                id: who
                x: Look.margin; y: 72
                width: parent.width - 2 * Look.margin
                spacing: 18
                Rectangle {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 300; height: width; radius: width / 2
                    color: Look.actSoft
                    Art { anchors.centerIn: parent; art: "fox"; size: 195 }
                }
                Gap {}
                Label { name: "textName"; width: parent.width; align: Text.AlignHCenter; kind: "card"; size: 72; lines: 2 }
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 12
                    Txt { kind: "secondary"; text: "Sign-in method:" }
                    Label { name: "textMethod"; kind: "secondary" }
                }
            }
        }
        Button { name: "buttonLogOut"; kind: "light"; icon: "sign-out"; text: "Log out" }
    }
}
