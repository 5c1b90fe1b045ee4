import QtQuick
import Engine as Engine
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonImageMapScreenView"
    asksSeveral: true

    Item {
        width: parent.width
        height: page.room

        Card { anchors { fill: picture; margins: -18 } radius: 30 }
        RemotePicture {
            id: picture
            name: "image"
            anchors.centerIn: parent
            width: Math.min(parent.width - 36, (parent.height - 36) * aspectRatio)
            height: width / aspectRatio
            fillMode: Image.Stretch
        }
        Engine.CellGrid {
            name: "grid"
            view: "lesson_screens::ImageMapGridComponent"
            anchors.fill: picture
            colors: ({ Selected: Look.act, Wrong: Look.wrong, Correct: Look.right })
        }
    }
}
