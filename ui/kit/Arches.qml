import QtQuick

// The evening sky of the app's entrance, with arches that rise from its lower edge. The same in both themes.
Rectangle {
    id: sky
    property real rise: Math.min(height - 90, 1180) // of the outermost arch
    property real span: 930

    clip: true
    gradient: Gradient {
        GradientStop { position: 0; color: Look.night }
        GradientStop { position: 1; color: Look.violet }
    }

    // Drawn small and enlarged: without a GPU, every curve is first painted at its size in canvas units.
    Repeater {
        model: 5
        Rectangle {
            required property int index
            readonly property real share: 1 - index * 0.17
            scale: 3; transformOrigin: Item.Top
            x: (sky.width - width) / 2
            y: sky.height - sky.rise * share
            width: sky.span * share / scale
            height: sky.rise / scale + width
            radius: width / 2
            color: Look.lamp
            opacity: 0.05 + index * 0.035
        }
    }
}
