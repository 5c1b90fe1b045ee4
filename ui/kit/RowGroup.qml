import QtQuick

// A card of SettingsRows under a `title`.
Panel {
    default property alias content: rows.data
    property alias title: title.text

    width: parent.width
    implicitHeight: card.y + card.height
    holder: rows

    Txt { id: title; x: 24; y: 6; kind: "caps"; size: 36 }
    Card {
        id: card
        y: title.text ? title.y + title.height + 21 : 0
        width: parent.width
        height: rows.height
        Column { id: rows; width: parent.width }
    }
}
