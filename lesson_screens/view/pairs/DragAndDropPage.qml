import QtQuick
import Kit

StepPage {
    id: page
    property bool pictures

    Panel {
        id: pairs
        name: "pairs"
        view: "lesson_screens::DragAndDropSystemComponent"
        width: parent.width
        height: Math.max(1290, Math.min(1470, page.room))

        PagedPlaces { name: "places"; room: pairs.height - homes.room; rows: page.pictures ? 2 : 3; columns: page.pictures ? 3 : 2 }
        PagedPlaces { id: homes; name: "homes"; y: pairs.height - room; room: page.pictures ? 420 : 504; rows: page.pictures ? 1 : 2; columns: page.pictures ? 4 : 2 }
        // What glides to or from a page that is out of sight leaves where that page does.
        Item {
            x: homes.x
            width: homes.width; height: pairs.height
            clip: true
            Panel { name: "air" }
        }
        Panel { name: "hand" }
    }
}
