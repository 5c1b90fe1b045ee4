import QtQuick
import Kit

// Why the app cannot be entered now: a picture in the arches, a title, and below it whatever is put in.
Page {
    id: page
    property alias art: picture.art
    property alias title: title.text
    default property alias content: column.data

    data: [
        Entrance { id: entrance; color: Look.ground; horizon: Math.min(page.height * 0.6, body.y + column.y - 96) },
        Art { id: picture; size: 450; x: (page.width - width) / 2; y: entrance.horizon - height - 75 },
        Body {
            id: body
            Column {
                id: column
                y: body.height - height
                width: body.width
                spacing: 36
                Txt { id: title; kind: "heading"; size: 90; width: parent.width }
            }
        }
    ]
}
