import QtQuick
import Engine as Engine

// Scrolls what stands in it: a column of the page's width in its middle, or a row when it is `horizontal`. It keeps
// whatever has the keyboard in sight.
Engine.ScrollView {
    id: view
    default property alias content: line.data
    property alias spacing: line.spacing
    property alias interactive: flick.interactive
    property real margin: Look.margin // left and right of the column
    property real before: 0           // room at the start of the content
    property real after: Look.margin  // and at its end

    holder: line
    extent: flick.extent

    Flick {
        id: flick
        scroller: view
        length: view.before + (view.horizontal ? line.width : line.height) + view.after

        Grid {
            id: line
            x: view.horizontal ? view.before : (view.width - width) / 2
            y: view.horizontal ? 0 : view.before
            width: view.horizontal ? implicitWidth : Math.min(view.width, Look.column) - 2 * view.margin
            height: view.horizontal ? view.height : implicitHeight
            columns: view.horizontal ? 100000 : 1
            spacing: Look.gap
        }
    }
}
