import QtQuick

// The dots of a `pager` with many pages: from six on, the row follows the active one and shrinks towards its ends.
Item {
    id: container
    required property PagerComponent pager
    readonly property int count: pager.count
    readonly property int current: pager.activeTab
    property int middle: 2

    implicitWidth: 7 * dots.step
    implicitHeight: dots.height
    onCountChanged: middle = Math.max(2, current)
    onCurrentChanged: middle = Math.max(current - 1, Math.min(middle, current + 1))

    Dots {
        id: dots
        property real centred: middle < 0 ? (count - 1) / 2 : middle
        x: (container.width - height) / 2 - centred * step
        count: container.count
        current: container.current
        middle: count < 6 ? -1 : container.middle
        Behavior on centred { NumberAnimation { duration: 250; easing.type: Easing.InOutSine } }
    }
}
