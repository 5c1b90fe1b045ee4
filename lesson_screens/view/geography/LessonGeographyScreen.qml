import QtQuick
import Engine as Engine
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonGeographyScreenView"
    asksSeveral: true

    Item {
        width: parent.width
        height: page.room

        Engine.ShapeMap {
            id: map
            name: "map"
            view: "lesson_screens::MapComponent"
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(page.width, 1920)
            height: parent.height
            colors: ({
                ground: Look.sea, border: Look.frontier, Disabled: Look.land, Default: Look.landAsked, Clicked: Look.landSeen,
                Selected: Look.act, Correct: Look.right, Wrong: Look.wrong
            })
        }
        Column {
            id: zoom
            anchors { right: map.right; bottom: map.bottom; margins: 36 }
            width: 144
            spacing: 24
            Button { name: "zoomIn"; height: 144; kind: "light"; icon: "plus"; Accessible.name: "Zoom in" }
            Button { name: "zoomOut"; height: 144; kind: "light"; icon: "minus"; Accessible.name: "Zoom out" }
        }
        // It lets touches through, to the countries under it.
        Panel {
            property bool atTop
            name: "caption"
            view: "lesson_screens::FadeTextComponent"
            y: atTop ? 42 : parent.height - height - 42
            width: Math.min(parent.width, zoom.x - 24)
            height: lines.height + 60
            opacity: 0

            Card { anchors.fill: parent; radius: 48; opacity: 0.94 }
            Column {
                id: lines
                anchors.centerIn: parent
                width: parent.width - 2 * Look.gap
                Label { id: title; name: "title"; width: parent.width; kind: "card"; size: 51; align: Text.AlignHCenter }
                Label { name: "description"; width: parent.width; kind: title.active ? "secondary" : "card"; align: Text.AlignHCenter }
            }
        }
    }
}
