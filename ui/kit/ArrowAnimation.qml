// Wiggles what stands in it, with a pause after each wiggle: a hint. Times are seconds.
Panel {
    property bool animateOnCreate: true
    property bool hideWhenNotAnimated: false
    property real duration: 0.6
    property real angle: 0
    property real verticalMovement: 18
    property real horizontalMovement: 0
    property real scaling: 1
    property int loopsCount: 2

    view: "ui::ArrowAnimation"
    implicitWidth: childrenRect.width
    implicitHeight: childrenRect.height
}
