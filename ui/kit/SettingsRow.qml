import QtQuick

// A row of a RowGroup: an `icon`, its `text`, a quiet `value` and an arrow. What stands in it, such as a Switch, takes the
// arrow's place.
Pressable {
    id: row
    default property alias content: end.data
    property string icon
    property string value
    property bool danger: false
    property string arrow: end.children.length ? "" : "caret-right"

    width: parent.width
    implicitHeight: Math.max(162, caption.height + 60)
    radius: 48

    Rectangle { anchors { fill: parent; margins: 12 } radius: 48; color: Look.actSoft; visible: row.down && !end.children.length }
    Rectangle { visible: row.y > 0; x: caption.x; width: row.width - x; height: 4; color: Look.line }
    Icon { x: 48; anchors.verticalCenter: parent.verticalCenter; size: 66; icon: row.icon; color: row.danger ? Look.wrongText : Look.actText }
    Txt {
        id: caption
        x: row.icon ? 156 : 48
        anchors.verticalCenter: parent.verticalCenter
        width: Math.min(implicitWidth, end.x - x - 24)
        size: 51
        weight: 800
        text: row.text
        color: !row.interactable ? Look.quiet : row.danger ? Look.wrongText : Look.ink
    }
    Txt {
        anchors { left: caption.right; leftMargin: 36; right: end.left; rightMargin: 15; verticalCenter: parent.verticalCenter }
        horizontalAlignment: Text.AlignRight
        size: 45
        color: Look.quiet
        text: row.value
        wrapMode: Text.NoWrap
        elide: Text.ElideMiddle
    }
    Row { id: end; anchors { right: caret.left; verticalCenter: parent.verticalCenter } }
    Icon { id: caret; anchors { right: parent.right; rightMargin: 42; verticalCenter: parent.verticalCenter } width: row.arrow ? size : 0; size: 45; icon: row.arrow; color: Look.quiet }
}
