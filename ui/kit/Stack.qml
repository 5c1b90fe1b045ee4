import QtQuick

// A column that code can find, switch and add to.
Panel {
    default property alias content: column.data
    property alias spacing: column.spacing
    readonly property alias items: column.children

    width: parent.width
    implicitHeight: column.height
    holder: column

    Column { id: column; width: parent.width; spacing: Look.gap }
}
