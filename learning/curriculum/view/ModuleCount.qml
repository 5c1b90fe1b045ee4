import QtQuick
import Kit

// The label that stands in it, after the sign of what it counts, and with a tick when that is `complete`.
Row {
    default property alias content: figure.data
    property alias icon: shown.icon
    property alias color: shown.color
    property alias complete: tick.visible

    spacing: 9

    Icon { id: shown; y: 6; size: 42 }
    Row { id: figure }
    Icon { id: tick; y: 9; size: 36; icon: "check-fat"; color: Look.right }
}
