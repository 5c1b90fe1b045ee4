import QtQuick

// A grid that code can find, switch and add to. Its children take `parent.cell` as their width.
Panel {
    default property alias content: grid.data
    property alias columns: grid.columns
    property alias spacing: grid.spacing

    width: parent.width
    implicitHeight: grid.height
    holder: grid

    Grid {
        id: grid
        readonly property real cell: (width - (columns - 1) * spacing) / columns
        width: parent.width
        columns: 2
        spacing: 36
    }
}
