import QtQuick
import Kit

Page {
    view: "onboarding::LoadingScreenView"

    // An empty page for as long as it takes to slide in, and to leave a lesson.
    Column {
        anchors.centerIn: parent
        opacity: spinner.due ? 1 : 0
        spacing: 60

        Halo { art: "brain" }
        Txt { kind: "heading"; text: "Getting ready"; anchors.horizontalCenter: parent.horizontalCenter }
        Spinner { id: spinner; patience: 900; anchors.horizontalCenter: parent.horizontalCenter }
    }
}
