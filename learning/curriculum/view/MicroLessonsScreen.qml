import QtQuick
import Kit

Page {
    view: "learning::MicroLessonsScreenView"

    ScrollView {
        name: "microLessonsContainer"
        anchors { fill: parent; topMargin: Look.topPanel; bottomMargin: Look.bottomPanel }
        before: 12
        spacing: 24

        Txt { kind: "title"; text: "Lessons" }
        Stack { name: "contentContainer" }
    }
}
