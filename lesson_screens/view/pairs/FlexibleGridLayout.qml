import QtQuick
import Kit

// A page of equal cells. The rows in use stand in its middle, and so does a short last row. A child asks for its `cell`.
Panel {
    property int rows: 1
    property int columns: 1
    property int page
    property real spacing: 24

    function cell(slot) {
        const count = children.length
        const stepX = (width - 2 * Look.margin + spacing) / columns, stepY = (height - spacing) / rows
        const row = Math.floor(slot / columns)
        const missing = Math.max(0, (row + 1) * columns - count)
        const unused = Math.max(0, rows - Math.ceil(count / columns))
        return Qt.rect(Look.margin + (slot % columns + missing / 2) * stepX, spacing + (row + unused / 2) * stepY, stepX - spacing, stepY - spacing)
    }
}
