import QtQuick
import Engine as Engine

// A long list, which its view fills. Laid out as ScrollView.
Engine.ScrollView {
    id: list
    property alias interactive: flick.interactive
    property alias length: flick.length
    property real spacing: Look.gap
    property real margin: Look.margin
    property real before: 0
    property real after: Look.margin
    property real lookAhead: 400 // rows have their cells this far beyond the frame
    readonly property real across: horizontal ? height : Math.min(width, Look.column) - 2 * margin

    view: "ui::RecyclingList"
    onAcrossChanged: resized()
    holder: cells
    extent: flick.extent

    Flick {
        id: flick
        scroller: list
        Item { id: cells; x: list.horizontal ? 0 : (list.width - list.across) / 2 }
    }
}
