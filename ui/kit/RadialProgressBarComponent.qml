import QtQuick
import Engine as Engine

// A ring with its percentage in the middle.
Engine.Progress {
    id: ring
    property int size: 480
    property real thickness: size / 11
    property int percent: 0
    property bool labelled: true
    property color color: Look.act
    property string colorName // a theme's colour, in place of `color`
    property color track: Look.line
    property alias ink: label.color

    view: "ui::RadialProgressBarComponent"
    implicitWidth: size
    implicitHeight: size
    Accessible.role: Accessible.ProgressBar
    Accessible.name: label.text

    Disc { anchors { fill: parent; margins: 1 } color: "transparent"; line: ring.thickness; lineColor: ring.track }
    Engine.Ring { anchors.fill: parent; share: ring.value; thickness: ring.thickness; color: ring.colorName ? Look[ring.colorName] : ring.color }
    Txt { id: label; anchors.centerIn: parent; visible: ring.labelled; text: ring.percent + "%"; size: ring.size / 4.4; weight: 900; lineHeight: 1 }
}
