import QtQuick

// Spins an `image`, or any item, for as long as it is to be seen.
NumberAnimation {
    required property Item image

    target: image
    property: "rotation"
    from: 0
    to: 360
    duration: 2000
    running: true
    paused: running && !image.visible
    loops: Animation.Infinite
}
