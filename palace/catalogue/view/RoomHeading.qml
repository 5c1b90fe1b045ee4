import QtQuick
import Kit

// A room's number and name, and how many loci it has.
Row {
    anchors.horizontalCenter: parent?.horizontalCenter
    spacing: 18

    RoomNumber { name: "number"; anchors.verticalCenter: parent.verticalCenter }
    Label { name: "title"; anchors.verticalCenter: parent.verticalCenter; kind: "card"; width: Math.min(implicitWidth, 600) }
    Art { anchors.verticalCenter: parent.verticalCenter; art: "coin"; size: 63 }
}
