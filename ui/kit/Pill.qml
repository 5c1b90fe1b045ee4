import QtQuick

// An icon and a short text, such as an amount.
Pressable {
    id: pill
    property alias icon: shown.icon
    property alias tint: shown.color
    property bool selected: false
    property string note // quieter, after the text
    property bool noteVisible: note

    implicitWidth: Math.max(Look.touch, row.width + 54)
    implicitHeight: Look.touch

    Card {
        anchors.centerIn: parent
        width: pill.width; height: 96; radius: 48
        color: pill.selected ? Qt.tint(Look.card, Qt.alpha(pill.tint, 0.16)) : Look.card
        border.color: pill.selected ? pill.tint : Look.line
        scale: pill.down ? 0.95 : 1
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 15
            Icon { id: shown; size: 57; anchors.verticalCenter: parent.verticalCenter }
            Txt { text: pill.text; weight: 900 }
            Txt { anchors.verticalCenter: parent.verticalCenter; visible: pill.noteVisible; text: pill.note; kind: "secondary"; leftPadding: 6 }
        }
    }
}
