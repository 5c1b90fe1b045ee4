import QtQuick

// Which of `count` steps is the `current` one. The dots stay in the middle, whatever stands beside them.
Panel {
    id: bar
    // Set by its view.
    property int count: 0
    property int current: -1
    property bool currentComplete: false
    property bool complete: false
    property string time
    readonly property real beside: Math.max(time ? left.implicitWidth + 30 : 0, complete ? mark.size + 30 : 0)

    view: "ui::GuidedTourProgressBar"
    implicitWidth: dots.width + 2 * beside
    implicitHeight: 60
    Accessible.role: Accessible.Indicator
    Accessible.name: `Step ${current + 1} of ${count}`

    Row {
        id: dots
        anchors.centerIn: parent
        spacing: 21

        Repeater {
            model: bar.count
            Rectangle {
                required property int index
                readonly property bool isCurrent: index === bar.current
                readonly property bool isFilled: index < bar.current || isCurrent && bar.currentComplete
                width: 36; height: 36; radius: 18
                color: !isFilled ? Qt.alpha(Look.act, 0) : isCurrent ? Look.act : Qt.alpha(Look.act, 0.45)
                border.width: isFilled ? 0 : isCurrent ? 9 : 5
                border.color: isCurrent ? Look.act : Qt.alpha(Look.quiet, 0.5)
            }
        }
    }
    Txt {
        id: left
        anchors { left: dots.right; leftMargin: 30; verticalCenter: parent.verticalCenter }
        visible: bar.time
        kind: "secondary"
        color: Look.quiet
        text: bar.time
    }
    Icon {
        id: mark
        anchors { left: dots.right; leftMargin: 30; verticalCenter: parent.verticalCenter }
        visible: bar.complete
        icon: "check-circle"; size: 60; color: Look.right
    }
}
