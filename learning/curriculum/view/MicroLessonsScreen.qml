import QtQuick
import Kit

Page {
    view: "learning::MicroLessonsScreenView"

    ScrollView {
        name: "microLessonsContainer"
        active: false
        anchors { fill: parent; topMargin: Look.topPanel; bottomMargin: Look.bottomPanel }
        before: 12
        spacing: 24

        Txt { kind: "title"; text: "Lessons" }
        Stack { name: "contentContainer" }
    }
    Panel {
        name: "loadingContainer"
        anchors.centerIn: parent
        Spinner { anchors.centerIn: parent; color: Look.actText }
    }
}
