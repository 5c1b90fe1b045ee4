import QtQuick
import Kit

// The bar lies at its bottom; the room above is for the loci of its stops.
Panel {
    id: progress
    property alias thickness: bar.height
    property alias track: bar.track
    property alias stopsOpacity: points.opacity
    property alias labelled: points.labelled // whether the stops say what they pay
    readonly property int stopSize: 42

    view: "learning::ModuleProgressComponent"
    width: parent.width
    implicitHeight: 90

    Bar {
        id: bar
        readonly property real extraIndent: width > 0 ? progress.stopSize / 2 / width : 0
        name: "slider"
        width: progress.width
        anchors.verticalCenter: points.verticalCenter
    }
    Panel {
        id: points
        name: "pointsContainer"
        property bool labelled: true
        active: false
        y: progress.height - height
        width: progress.width; height: progress.stopSize
    }
}
