import QtQuick
import Kit

// A picture or a text. In a place, it also shows that place's label.
HeldTile {
    id: item
    property int entry
    property size lockedSize // in hand and air, which have no size
    property string label
    property real labelled: label ? 1 : 0 // the picture makes room for it as they glide
    readonly property int page: parent.page ?? 0

    name: "pair" + entry
    view: "lesson_screens::DragAndDropItemComponent"
    width: parent.width || lockedSize.width
    height: parent.height || lockedSize.height
    Behavior on labelled { NumberAnimation { duration: 150; easing.type: Easing.OutQuad } }

    PairText {
        id: caption
        x: 18; y: 15
        width: item.width - 36
        height: item.labelled * Math.min(96, item.height * 0.36)
        opacity: item.labelled
        text: item.label
        size: 42
        color: item.mark ? item.ink : Look.quiet
    }
    Item {
        anchors { left: parent.left; right: parent.right; top: caption.bottom; bottom: parent.bottom; margins: 21; topMargin: 6 }

        RemotePicture { name: "picture"; anchors.fill: parent }
        Label { id: shown; name: "text"; active: false }
        PairText { anchors.fill: parent; text: shown.text; color: item.ink }
    }
    Mark { x: item.width - width - 15; y: parent.height - height - 15; size: 60; mark: item.mark }
}
