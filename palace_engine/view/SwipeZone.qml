import Engine

FingerArea {
    property string controlPath: "look"
    property real magnitudeMultiplier: 1 / 360
    // The view turns by how far the finger is from where it came down; otherwise by its last move.
    property bool smartDeltaHandling: true

    view: "palace_engine::SwipeZone"
}
