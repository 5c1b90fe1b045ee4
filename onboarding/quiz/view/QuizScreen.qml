import QtQuick
import Kit

Page {
    view: "onboarding::QuizScreenView"

    Panel { name: "containerContents"; anchors.fill: parent; clip: true }
    Panel {
        name: "header"
        width: parent.width
        height: Device.safeTop + Look.touch

        Header {
            Bar { name: "progress"; x: 180; width: parent.width - 2 * x; anchors.verticalCenter: parent.verticalCenter }
            Label { name: "textCounter"; kind: "secondary"; weight: 800; anchors { right: parent.right; rightMargin: Look.margin; verticalCenter: parent.verticalCenter } }
        }
    }
    Panel {
        name: "loadingOverlay"
        active: false
        anchors.fill: parent

        Rectangle { anchors.fill: parent; visible: spinner.due; color: Look.ground; opacity: 0.8 }
        Spinner { id: spinner; size: 132; anchors.centerIn: parent }
    }
    TouchArea { name: "inputBlocker"; active: false; anchors.fill: parent }
}
