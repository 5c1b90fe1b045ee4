import QtQuick
import Kit

// An icon before the label that stands in it.
Row {
    property alias icon: shown.icon
    property alias color: shown.color

    spacing: 9

    Icon { id: shown; y: 6; size: 42 }
}
