import QtQuick
import Kit

Page {
    view: "onboarding::LoadingScreenView"

    Column {
        anchors.centerIn: parent
        spacing: 60

        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 510
            height: 510
            radius: 255
            color: Look.actSoft
            Art { art: "brain"; size: 330; anchors.centerIn: parent }
        }
        Txt { kind: "heading"; text: "Getting ready"; anchors.horizontalCenter: parent.horizontalCenter }
        Spinner { anchors.horizontalCenter: parent.horizontalCenter }
    }
}
