import QtQuick
import Engine as Engine

// What moves in every scrolling piece: it follows its `scroller` and tells it where the finger goes.
Flickable {
    id: flick
    required property Engine.ScrollView scroller
    property real length // of the content
    property bool revealsFocus: true // keeps whatever has the keyboard in sight
    readonly property real extent: Math.max(0, length - (scroller.horizontal ? width : height))
    readonly property color ruleColor: Qt.alpha(Look.quiet, 0.25)
    readonly property real wanted: scroller.scrollPosition
    readonly property Item focused: revealsFocus ? Window.activeFocusItem : null
    readonly property rect caret: focused?.cursorRectangle ?? Qt.rect(0, 0, 0, 0)
    readonly property bool touched: focused?.touched ?? false // then it stands still: what moved under the finger would be selected

    function showFocused() { if (!touched) scroller.reveal(focused, 96) }
    function showCaret() { if (!touched) scroller.revealCaret(focused, 96) }

    anchors.fill: parent
    clip: true
    contentWidth: scroller.horizontal ? length : width
    contentHeight: scroller.horizontal ? height : length
    flickableDirection: scroller.horizontal ? Flickable.HorizontalFlick : Flickable.VerticalFlick
    boundsBehavior: extent > 0 ? Flickable.DragAndOvershootBounds : Flickable.StopAtBounds
    maximumFlickVelocity: 12000
    flickDeceleration: 4500
    onWantedChanged: {
        const along = scroller.horizontal ? "contentX" : "contentY"
        if (flick[along] !== wanted) flick[along] = wanted
    }
    onContentXChanged: if (scroller.horizontal) scroller.scrolled(contentX)
    onContentYChanged: if (!scroller.horizontal) scroller.scrolled(contentY)
    onDraggingChanged: scroller.dragged(dragging)
    onFocusedChanged: if (focused) Qt.callLater(showFocused)
    onHeightChanged: if (focused) Qt.callLater(showFocused)
    onTouchedChanged: if (focused) Qt.callLater(showFocused)
    onCaretChanged: if (focused?.cursorRectangle) Qt.callLater(showCaret)

    // A line at each edge beyond which there is more. The lower one lies outside, where the bottom panel has its own.
    Rectangle {
        parent: flick.scroller
        width: flick.width; height: 4
        color: flick.ruleColor
        opacity: Math.max(0, Math.min(1, flick.contentY / 60))
    }
    Rectangle {
        parent: flick.scroller
        y: flick.height
        width: flick.width; height: 4
        visible: !flick.scroller.horizontal
        color: flick.ruleColor
        opacity: Math.max(0, Math.min(1, (flick.extent - flick.contentY - Look.margin) / 60))
    }
    // A wheel moves it as far on the scaled canvas as it would in any window. Sideways that is two fingers on a touchpad,
    // which drag it as one does on a screen.
    MouseArea {
        width: flick.contentWidth
        height: Math.max(flick.height, flick.contentHeight)
        acceptedButtons: Qt.NoButton
        onWheel: wheel => {
            const sideways = flick.scroller.horizontal
            const by = 2 * (sideways ? wheel.angleDelta.x : wheel.angleDelta.y)
            wheel.accepted = flick.interactive && sideways === Math.abs(wheel.angleDelta.x) > Math.abs(wheel.angleDelta.y)
            if (!wheel.accepted) return
            if (sideways && !fingers.running) flick.scroller.dragged(true)
            if (sideways) fingers.restart()
            flick.scroller.scrolled(Math.max(0, Math.min(flick.extent, (sideways ? flick.contentX : flick.contentY) - by)))
        }
        Timer { id: fingers; interval: 150; onTriggered: flick.scroller.dragged(false) } // nothing tells when they are lifted
    }
}
