import QtQuick
import Kit

Pill {
    id: counter
    property string meaning // of the number, for screen readers
    property bool warning: false
    Accessible.name: text + " " + meaning

    Rectangle {
        visible: counter.warning
        x: parent.width - 33; y: 6
        width: 48; height: 48; radius: 24
        color: Look.wrong
        border { width: 4; color: Look.ground }

        Txt { anchors.centerIn: parent; text: "!"; size: 36; weight: 900; color: Look.snow }
    }
}
