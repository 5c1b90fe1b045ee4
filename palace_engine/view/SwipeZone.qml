import Engine

FingerArea {
    property string controlPath: "look"
    property real magnitudeMultiplier: smartDeltaHandling ? 1 / 360 : 1 / 1200
    // The view keeps turning, the faster the farther the finger is from where it came down; otherwise it turns as the finger moves.
    property bool smartDeltaHandling: true

    view: "palace_engine::SwipeZone"
}
