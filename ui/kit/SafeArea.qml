import QtQuick
import Engine as Engine

// Fills its parent, but keeps the sides that apply clear of notches and system bars: topSide.apply: true
Panel {
    id: area

    // Beyond the device's inset a side has an offset of its own: the applicable one where there is an inset, else the
    // other. Pixels are canvas units; a percentage is a share of the screen's own pixels.
    component Side: QtObject {
        property bool apply
        property real applicableOffsetPercentage
        property real applicableOffsetPixels
        property real unapplicableOffsetPercentage
        property real unapplicableOffsetPixels
    }
    readonly property Side topSide: Side {}
    readonly property Side bottomSide: Side {}
    readonly property Side leftSide: Side {}
    readonly property Side rightSide: Side {}
    property bool fits: true // otherwise no side applies

    function margin(side, inset, screen) {
        if (!fits || !side.apply) return 0
        return inset ? inset + side.applicableOffsetPixels + side.applicableOffsetPercentage * screen
                     : side.unapplicableOffsetPixels + side.unapplicableOffsetPercentage * screen
    }

    anchors {
        fill: parent
        topMargin: area.margin(area.topSide, Device.safeTop, Engine.Device.pixels.height)
        bottomMargin: area.margin(area.bottomSide, Device.safeBottom, Engine.Device.pixels.height)
        leftMargin: area.margin(area.leftSide, Device.safeLeft, Engine.Device.pixels.width)
        rightMargin: area.margin(area.rightSide, Device.safeRight, Engine.Device.pixels.width)
    }
}
