import QtQuick
import Kit

Panel {
    property alias text: words.text

    width: parent ? parent.width : 0
    implicitHeight: words.height

    Icon { icon: "check-circle"; size: 66; color: Look.right }
    Label { id: words; x: 96; width: parent.width - x; rich: true }
}
