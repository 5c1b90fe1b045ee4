import QtQuick
import Kit

Panel {
    id: place
    property int entry: -1 // a home has none
    property int slot
    property string label
    property string mood
    readonly property int page: parent.page ?? 0
    readonly property rect cell: parent.cell ? parent.cell(slot) : Qt.rect(0, 0, 300, 300)

    name: entry < 0 ? "home" : "place" + entry
    view: "lesson_screens::DragAndDropPlaceComponent"
    x: cell.x; y: cell.y; width: cell.width; height: cell.height

    Rectangle {
        anchors.fill: parent
        radius: 48
        color: place.mood ? Look[place.mood + "Soft"] : Qt.alpha(Look.line, 0.5)
        border.width: place.mood ? 7 : place.entry < 0 ? 0 : 4
        border.color: place.mood ? Look[place.mood] : Qt.alpha(Look.quiet, 0.35)
    }
    PairText { anchors { fill: parent; margins: 24 } text: place.label; color: place.mood ? Look[place.mood + "Text"] : Look.ink }
    RemotePicture { name: "ghostPicture"; spinning: false; anchors { fill: parent; margins: 30 } opacity: 0.25 }
    Label { id: ghost; name: "ghostText"; active: false }
    PairText { anchors { fill: parent; margins: 24 } text: ghost.text; opacity: 0.25 }
}
