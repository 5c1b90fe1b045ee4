import QtQuick

// A ripple: grows an `image`, or any item, while it fades, again and again. Times are seconds.
ParallelAnimation {
    id: pulse
    required property Item image
    property real seconds: 1
    property real scaleFrom: 1
    property real scaleTo: 5
    property int ease: Easing.OutQuad

    running: true
    paused: running && !image.visible
    loops: Animation.Infinite

    NumberAnimation { target: pulse.image; property: "scale"; from: pulse.scaleFrom; to: pulse.scaleTo; duration: pulse.seconds * 1000; easing.type: pulse.ease }
    NumberAnimation { target: pulse.image; property: "opacity"; from: 1; to: 0; duration: pulse.seconds * 1000; easing.type: pulse.ease }
}
