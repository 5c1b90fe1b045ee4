import QtQuick
import Kit

// A row with its number, if it has others beside it, and at its end the dots to hold it by, or its mark.
HeldTile {
    id: row
    property int place
    property bool movable
    readonly property bool alone: parent.hasOneRow ?? true
    readonly property int textX: alone ? 48 : 132

    y: place * (parent.step ?? 0)
    width: parent.width
    height: parent.rowHeight ?? implicitHeight

    Txt {
        objectName: "number"
        x: 24; width: 90
        visible: !row.alone
        anchors.verticalCenter: parent.verticalCenter
        horizontalAlignment: Text.AlignHCenter
        text: row.place + 1
        weight: 900
        color: row.mood ? Look[row.mood + "Text"] : Look.quiet
    }
    Icon {
        x: row.width - width - 36
        anchors.verticalCenter: parent.verticalCenter
        icon: row.movable && !row.mark ? "dots-six-vertical" : ""
        color: Look.quiet
        Loader { active: row.mark; sourceComponent: Mark { mark: row.mark } }
    }
}
