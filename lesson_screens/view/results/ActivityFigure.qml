import QtQuick
import Engine as Engine
import Kit

// "3/5" after its icon, and a tick when that is all there is.
Engine.Label {
    id: figure
    property alias icon: icon.icon
    property color tint: Look.reward
    property bool ticked: false

    width: row.width + 60; height: 96

    Rectangle { anchors.fill: parent; radius: height / 2; color: Look.ground }
    Row {
        id: row
        anchors.centerIn: parent
        spacing: 15
        Icon { id: icon; anchors.verticalCenter: parent.verticalCenter; size: 54; color: figure.tint }
        Txt { text: figure.text; weight: 900 }
        Icon { anchors.verticalCenter: parent.verticalCenter; visible: figure.ticked; icon: "check-circle"; size: 54; color: Look.right }
    }
}
