// A rich label as large as its text, within limits. Where they cross, the minimum wins.
Label {
    property real widthMin: 0
    property real widthMax: Look.column
    property real heightMin: 0
    property real heightMax: Infinity

    rich: true
    width: Math.max(widthMin, Math.min(Math.ceil(implicitWidth), widthMax))
    height: Math.max(heightMin, Math.min(implicitHeight, heightMax))
}
