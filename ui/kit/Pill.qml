import QtQuick

// An icon and a short text, such as an amount.
Pressable {
    id: pill
    property alias icon: shown.icon
    property alias tint: shown.color

    implicitWidth: Math.max(Look.touch, row.width + 54)
    implicitHeight: Look.touch

    Card {
        anchors.centerIn: parent
        width: pill.width; height: 96; radius: 48
        scale: pill.down ? 0.95 : 1
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 15
            Icon { id: shown; size: 57; anchors.verticalCenter: parent.verticalCenter }
            Txt { text: pill.text; weight: 900 }
        }
    }
}
