import QtQuick
import Kit

Panel {
    id: panel
    view: "profile::BottomPanelView"
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    height: Look.bottomPanel

    Rectangle { anchors.fill: parent; color: Look.card }
    Rectangle { width: panel.width; height: 4; color: Look.line }
    MouseArea { anchors.fill: parent }
    Row {
        id: tabs
        readonly property real tabWidth: (Look.column - 48) / (transfer.active ? 4 : 3)
        anchors.horizontalCenter: parent.horizontalCenter

        BottomPanelTab { name: "buttonMicroLessons"; width: tabs.tabWidth; icon: "graduation-cap"; text: "Lessons" }
        BottomPanelTab { name: "buttonMindPalaces"; width: tabs.tabWidth; icon: "castle-turret"; text: "Palaces" }
        BottomPanelTab {
            id: transfer
            name: "buttonTransfer"; width: tabs.tabWidth; icon: "arrows-clockwise"; text: "Re-recall"

            Panel {
                name: "objectTransfersCounter"
                x: transfer.width / 2 + 18; y: 24
                width: Math.max(height, counter.width + 24); height: 54
                Rectangle { anchors.fill: parent; radius: height / 2; color: Look.wrongEdge }
                Label { id: counter; name: "textTransfersCounter"; anchors.centerIn: parent; size: 36; weight: 900; color: Look.snow }
            }
        }
        BottomPanelTab { name: "buttonProfile"; width: tabs.tabWidth; icon: "user"; text: "Profile" }
    }
}
