import QtQuick
import Kit

Panel {
    id: bar
    // Set by its view.
    property var names: []
    property int current: 0
    property string mood: "reward" // of the current milestone: right, reward or wrong
    property bool warning: false
    property real waited: 0 // of the way to the next one
    readonly property int count: names.length
    readonly property real step: count > 1 ? (width - 120) / (count - 1) : 0
    readonly property color moodColor: Look[mood]
    readonly property bool atStake: mood !== "right"

    function place(index) { return count > 1 ? 60 + index * step : width / 2 }

    view: "palace::TransferProgressBarComponent"
    height: 138

    Rectangle { x: bar.place(0); y: 33; width: bar.place(bar.count - 1) - x; height: 18; color: Look.line }
    Rectangle { x: bar.place(0); y: 33; width: bar.place(Math.min(bar.current + bar.waited, bar.count - 1)) - x; height: 18; radius: 9; color: Look.right }
    Rectangle { x: bar.place(bar.current - 1); y: 33; visible: bar.current > 0; width: bar.step; height: 18; color: bar.moodColor }
    Item {
        x: bar.place(bar.current); y: 42
        visible: bar.atStake && !bar.warning
        Rectangle { id: halo; anchors.centerIn: parent; width: 78; height: 78; radius: 39; color: bar.moodColor }
        PulsingAnimationComponent { image: halo; scaleTo: 1.5 }
    }
    Repeater {
        model: bar.count
        Item {
            id: marker
            required property int index
            readonly property bool isCurrent: index === bar.current
            readonly property bool isBrain: index === bar.count - 1
            readonly property bool isAhead: index > bar.current
            readonly property string icon: isCurrent && bar.warning ? "exclamation-mark" : isBrain ? "brain" : ""

            x: bar.place(index)

            Rectangle {
                x: -width / 2; y: 42 - height / 2
                width: marker.isBrain ? 84 : marker.isCurrent ? 72 : 48; height: width; radius: width / 2
                color: marker.isAhead ? Look.line : marker.isCurrent ? bar.moodColor : Look.right
                border { width: marker.isCurrent && bar.atStake ? 6 : 0; color: Look.card }
                Icon { anchors.centerIn: parent; icon: marker.icon; size: 54; color: marker.isAhead ? Look.quiet : Look.snow }
            }
            Txt { x: -width / 2; y: 90; size: 36; weight: 800; text: bar.names[marker.index] ?? ""; color: marker.isCurrent ? Look.ink : Look.quiet }
        }
    }
}
