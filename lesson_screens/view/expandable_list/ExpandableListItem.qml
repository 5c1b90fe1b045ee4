import QtQuick
import Kit

ExpandableToggle {
    id: item
    name: "item"
    view: "lesson_screens::ExpandableListItemComponent"
    scaleDuration: 0.2
    headerHeight: Math.max(image.active ? 198 : 168, title.height + 72)
    Accessible.name: title.text

    header: [
        Card {
            width: item.width; height: item.height
            visible: item.on
            color: Look.actSoft
            border { width: 7; color: Look.act }
        },
        RemotePicture { id: image; name: "image"; marksAbsence: true; x: title.active ? 42 : (item.width - width) / 2; y: (item.headerHeight - height) / 2; size: 138 },
        Label {
            id: title
            name: "title"
            x: image.active ? 216 : Look.margin; y: (item.headerHeight - height) / 2
            width: item.width - x - 204
            size: 54; weight: 800
            color: item.on ? Look.actText : Look.ink
        },
        Panel {
            name: "tick"
            x: item.width - 195; y: (item.headerHeight - height) / 2
            width: 66; height: 66
            Icon { icon: "check-circle"; size: 66; color: Look.right }
        }
    ]

    Rectangle { width: parent.width; height: 4; color: Look.act; opacity: 0.25 }
    RichTextLinkHandler { name: "content"; width: parent.width }
}
