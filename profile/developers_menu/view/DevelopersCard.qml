import QtQuick
import Kit

// A card of texts, one under the other.
Panel {
    default property alias content: lines.data

    width: parent.width
    implicitHeight: lines.height + 84
    holder: lines

    Card { anchors.fill: parent }
    Column { id: lines; x: 48; y: 42; width: parent.width - 96; spacing: 15 }
}
