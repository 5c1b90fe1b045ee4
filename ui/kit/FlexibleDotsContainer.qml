import QtQuick

// The dots of a `pager` in a frame: a row that is wider slides, so that the active one stays in view.
Item {
    id: container
    required property PagerComponent pager

    width: parent.width
    implicitHeight: dots.height
    clip: true

    Dots {
        id: dots
        readonly property real limit: Math.max(0, width - container.width) / 2
        property real shift: Math.max(-limit, Math.min(limit, ((count - 1) / 2 - current) * step))
        x: (container.width - width) / 2 + shift
        count: container.pager.count
        current: container.pager.activeTab
        Behavior on shift { NumberAnimation { duration: 250; easing.type: Easing.InOutSine } }
    }
}
