import QtQuick
import Kit

// The top of an open card. It is cut off at its height, so its lower corners are square.
Item {
    id: banner
    property int number
    property alias title: title.text

    clip: true

    Rectangle {
        width: banner.width; height: banner.height + 2 * radius
        radius: 56
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Look.act }
            GradientStop { position: 1; color: Look.orchid }
        }
    }
    Txt { x: 50; y: 45; kind: "caps"; text: "Module " + banner.number; color: Look.snow }
    Txt {
        id: title
        x: 50; y: 99
        width: banner.width - 450; height: 216
        kind: "card"; size: 75; lineHeight: 0.9
        color: Look.snow
        fontSizeMode: Text.Fit; minimumPixelSize: 48; elide: Text.ElideRight
    }
}
