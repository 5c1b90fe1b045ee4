import QtQuick
import Kit

Page {
    view: "onboarding::LoadingScreenView"

    // An empty page for as long as it takes to slide in, and to leave a lesson.
    Column {
        anchors.centerIn: parent
        opacity: spinner.due ? 1 : 0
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
        Spinner { id: spinner; patience: 900; anchors.horizontalCenter: parent.horizontalCenter }
    }
}
