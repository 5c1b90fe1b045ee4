import QtQuick
import Kit

Panel {
    view: "onboarding::QuizSummaryComponent"
    width: parent ? parent.width : 0
    implicitHeight: column.height + 84

    Card { anchors.fill: parent }
    Column {
        id: column
        x: Look.margin; y: 42
        width: parent.width - 2 * x
        spacing: 21

        Label { name: "textHeader"; width: parent.width; kind: "caps" }
        Stack { name: "lines"; spacing: 18 }
    }
}
