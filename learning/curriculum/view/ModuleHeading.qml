import QtQuick
import Kit

// The top of a closed card: a tile for its picture, its title, and a line below that. Without a `note`, the line is
// free for the card's own things.
Item {
    id: heading
    property alias title: title.text
    property alias note: note.text
    property string noteIcon
    property alias art: art.art
    property color tile: Look.actSoft
    property bool dimmed
    property real titleEnd: width - 126
    readonly property real lineX: title.x
    readonly property real lineY: title.y + title.height

    height: note.y + Math.max(note.height, 57) + 51

    Rectangle {
        x: 36; y: 36
        width: 168; height: 168; radius: 48
        color: heading.dimmed ? Look.line : heading.tile
        Art { id: art; anchors.centerIn: parent; size: 126; opacity: heading.dimmed ? 0.5 : 1 }
    }
    Txt {
        id: title
        x: 240; y: 54
        width: heading.titleEnd - x
        kind: "card"; size: 54
        color: heading.dimmed ? Look.quiet : Look.ink
        maximumLineCount: 2; elide: Text.ElideRight
    }
    Icon { id: icon; x: title.x; y: note.y + 8; size: 42; icon: heading.noteIcon; color: Look.quiet }
    Txt {
        id: note
        x: title.x + (heading.noteIcon ? 54 : 0); y: heading.lineY + 4
        width: heading.width - 54 - x
        kind: "secondary"
        maximumLineCount: 2; elide: Text.ElideRight
    }
}
