import QtQuick
import Kit

// The sky with its arches, above a sheet that reaches the lower edge.
Item {
    property real horizon: height * 0.56
    property alias color: sheet.color

    anchors.fill: parent

    Arches { width: parent.width; height: parent.horizon + sheet.radius }
    Rectangle { y: parent.horizon + sheet.radius; width: parent.width; height: parent.height - y; color: sheet.color }
    Rectangle { id: sheet; y: parent.horizon; width: parent.width; height: parent.height - y; radius: 90; color: Look.night }
}
