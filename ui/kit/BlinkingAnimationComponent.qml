import QtQuick

// Fades an `image`, or any item, out and in for as long as it is to be seen. Times are seconds.
SequentialAnimation {
    id: blinking
    required property Item image
    property real fadeDuration: 0.5
    property real holdInterval: 0

    running: true
    paused: running && !image.visible
    loops: Animation.Infinite

    PauseAnimation { duration: blinking.holdInterval * 1000 }
    NumberAnimation { target: blinking.image; property: "opacity"; from: 1; to: 0; duration: blinking.fadeDuration * 1000; easing.type: Easing.OutQuad }
    PauseAnimation { duration: blinking.holdInterval * 1000 }
    NumberAnimation { target: blinking.image; property: "opacity"; from: 0; to: 1; duration: blinking.fadeDuration * 1000; easing.type: Easing.OutQuad }
}
