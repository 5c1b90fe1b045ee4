import QtQuick

// While the keyboard is up, lifts what stands in it to the middle of the room that is left. It never lowers it.
Panel {
    id: lifted
    property real lift: {
        if (Device.keyboardHeight === 0) return 0
        const middle = parent.mapToItem(canvas(), 0, y + height / 2).y
        return Math.max(0, middle - (Device.safeTop + canvas().height - Device.keyboardHeight) / 2)
    }

    transform: Translate { y: -lifted.lift }
    Behavior on lift { NumberAnimation { duration: 100; easing.type: Easing.OutQuad } }
}
