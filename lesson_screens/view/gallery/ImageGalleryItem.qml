import QtQuick
import Kit

Panel {
    view: "lesson_screens::ImageGalleryItemComponent"

    Card {
        id: card
        readonly property real textHeight: Math.max(description.height, 156) // so that the picture stays put from page to page

        anchors { fill: parent; leftMargin: 15; rightMargin: 15; bottomMargin: 36 }
        radius: 66

        RemotePicture { name: "image"; anchors { fill: parent; margins: 96; bottomMargin: card.textHeight + 144 } }
        Label {
            id: description
            name: "description"
            x: Look.margin
            y: card.height - 66 - (card.textHeight + height) / 2
            width: card.width - 2 * x
            align: Text.AlignHCenter
            size: 57; weight: 800
        }
    }
}
