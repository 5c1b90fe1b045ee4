import QtQuick
import Kit

TouchArea {
    property alias text: label.text

    Card { anchors.fill: parent; Txt { id: label; anchors.centerIn: parent; kind: "card" } }
}
