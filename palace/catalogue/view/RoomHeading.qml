import QtQuick
import Kit

// A room's number and name, and how many loci it has: code puts that number after the name.
Row {
    anchors.horizontalCenter: parent?.horizontalCenter
    spacing: 18

    RoomNumber { name: "number"; anchors.verticalCenter: parent.verticalCenter }
    Label { name: "title"; anchors.verticalCenter: parent.verticalCenter; kind: "card"; width: Math.min(implicitWidth, 600) }
    Txt { anchors.verticalCenter: parent.verticalCenter; kind: "card"; text: "loci" }
}
