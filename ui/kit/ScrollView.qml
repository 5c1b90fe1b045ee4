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
    readonly property Item focused: Window.activeFocusItem

    function showFocused() { reveal(focused, 96) }

    holder: line
    extent: Math.max(0, horizontal ? flick.contentWidth - width : flick.contentHeight - height)
    onChanged: {
        const along = horizontal ? "contentX" : "contentY"
        if (flick[along] !== scrollPosition) flick[along] = scrollPosition
    }
    onFocusedChanged: if (focused) Qt.callLater(showFocused)
    onHeightChanged: if (focused) Qt.callLater(showFocused)

    Flickable {
        id: flick
        anchors.fill: parent
        clip: true
        contentWidth: view.horizontal ? view.before + line.width + view.after : width
        contentHeight: view.horizontal ? height : view.before + line.height + view.after
        flickableDirection: view.horizontal ? Flickable.HorizontalFlick : Flickable.VerticalFlick
        boundsBehavior: view.extent > 0 ? Flickable.DragAndOvershootBounds : Flickable.StopAtBounds
        maximumFlickVelocity: 12000
        flickDeceleration: 4500
        onContentXChanged: if (view.horizontal) view.scrolled(contentX)
        onContentYChanged: if (!view.horizontal) view.scrolled(contentY)
        onDraggingChanged: view.dragged(dragging)

        // A wheel moves it as far on the scaled canvas as it would in any window.
        MouseArea {
            width: flick.contentWidth
            height: Math.max(flick.height, flick.contentHeight)
            acceptedButtons: Qt.NoButton
            onWheel: wheel => {
                wheel.accepted = flick.interactive && !view.horizontal
                if (wheel.accepted) view.scrolled(Math.max(0, Math.min(view.extent, flick.contentY - wheel.angleDelta.y * 2)))
            }
        }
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
