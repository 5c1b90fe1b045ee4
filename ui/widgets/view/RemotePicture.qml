import QtQuick
import Kit

Picture {
    id: picture
    property string status: "blank" // or loading, shown, failed; set by its view
    property bool spinning: status === "loading"
    property bool marksAbsence: false
    // With a radius it fills a rounded frame, whose corners are painted over in the colour that lies behind.
    property int radius: 0
    property color behind: Look.card

    view: "ui::RemotePicture"
    fillMode: radius ? Image.PreserveAspectCrop : Image.PreserveAspectFit
    clip: radius > 0

    Rectangle { anchors.fill: parent; z: -1; visible: picture.radius > 0; color: Look.actSoft }
    Loader {
        anchors.centerIn: parent
        active: picture.spinning
        sourceComponent: Spinner {}
    }
    Loader {
        anchors.centerIn: parent
        active: picture.marksAbsence && !picture.spinning && picture.status !== "shown"
        sourceComponent: Icon { icon: "image"; size: 108; color: Look.quiet }
    }
    Rectangle {
        anchors { fill: parent; margins: -picture.radius }
        visible: picture.radius > 0
        radius: 2 * picture.radius
        color: Qt.alpha(picture.behind, 0)
        border { width: picture.radius + 1; color: picture.behind }
    }
}
