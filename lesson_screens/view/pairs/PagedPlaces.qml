import QtQuick
import Kit

// It reaches over the margins, so that pages leave at the screen's edge. Its pages keep their height when the dots go.
PagerComponent {
    property int rows
    property int columns
    property real room // with the dots

    view: "lesson_screens::PagedPlaces"
    x: -Look.margin
    width: parent.width + 2 * Look.margin
    height: room - (count > 1 ? 0 : Look.touch)
    arrows: true
    inset: Look.margin
}
