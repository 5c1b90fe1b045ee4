import QtQuick

// A face on a lower edge, which sinks when it is pressed. What stands in it lies on the face.
Item {
    id: raised
    default property alias content: face.data
    property alias color: face.color
    property alias edge: under.color
    property alias border: face.border
    property int radius: 54
    property bool down: false

    anchors.fill: parent

    Rectangle { id: under; y: 12; width: raised.width; height: raised.height - 12; radius: raised.radius; color: Look.at(this).edge }
    Rectangle { id: face; y: raised.down ? 9 : 0; width: raised.width; height: raised.height - 12; radius: raised.radius; color: Look.at(this).card }
}
