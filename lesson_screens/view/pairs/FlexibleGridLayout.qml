import QtQuick
import Kit

// A page of equal cells. The rows in use stand in its middle, and so does a short last row. A child asks for its `cell`.
Panel {
    property int rows: 1
    property int columns: 1
    property int page
    property int count // of its places: a destroyed one is a child until the frame ends
    property real spacing: 24

    function cell(slot) {
        const across = count === 4 && columns === 3 ? 2 : columns // two and two, not three and one
        const stepX = (width - 2 * Look.margin + spacing) / across, stepY = (height - spacing) / rows
        const row = Math.floor(slot / across)
        const missing = Math.max(0, (row + 1) * across - count)
        const unused = Math.max(0, rows - Math.ceil(count / across))
        return Qt.rect(Look.margin + (slot % across + missing / 2) * stepX, spacing + (row + unused / 2) * stepY, stepX - spacing, stepY - spacing)
    }
}
