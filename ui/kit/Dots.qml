import QtQuick

// Which of `count` pages is the `current` one. One page alone has no dot.
Row {
    id: dots
    property int count
    property int current
    property color colorOn: Look.act
    property color colorOff: Qt.alpha(Look.quiet, 0.35)
    property int middle: -1 // with one, the dots shrink away from it
    readonly property int step: 27 + spacing

    height: 27
    spacing: 21
    Accessible.role: Accessible.Indicator
    Accessible.name: `Page ${current + 1} of ${count}`

    Repeater {
        model: dots.count > 1 ? dots.count : 0
        Rectangle {
            required property int index
            width: 27; height: 27; radius: 14
            color: index === dots.current ? dots.colorOn : dots.colorOff
            scale: dots.middle < 0 || index === dots.current ? 1 : [1, 1, 0.75, 0.5][Math.abs(index - dots.middle)] ?? 0
            Behavior on scale { NumberAnimation { duration: 250; easing.type: Easing.OutQuad } }
        }
    }
}
