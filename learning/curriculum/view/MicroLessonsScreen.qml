import QtQuick
import Kit

Page {
    id: page
    view: "learning::MicroLessonsScreenView"

    ScrollView {
        id: list
        name: "microLessonsContainer"
        active: false
        anchors { fill: parent; topMargin: Look.topPanel; bottomMargin: Look.bottomPanel }
        before: 12
        spacing: 24

        Txt { kind: "title"; text: "Lessons" }
        Stack { name: "contentContainer" }
    }
    Rectangle {
        anchors.top: list.top
        width: page.width; height: 4
        color: Look.line
        opacity: Math.max(0, Math.min(1, list.scrollPosition / 60))
    }
    Panel {
        name: "loadingContainer"
        anchors.centerIn: parent
        Spinner { anchors.centerIn: parent; color: Look.actText }
    }
}
