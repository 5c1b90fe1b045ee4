import QtQuick

// The looks that fields and drop-downs share: a title, a box, an error below it, and the mark of a judged answer.
Item {
    id: frame
    default property alias content: box.data
    property string title
    property string error
    property bool faulty: error
    property bool inUse
    property bool bare // without its box
    property string judged // "right" or "wrong"
    property alias boxHeight: box.height
    readonly property string mood: faulty ? "wrong" : judged || (inUse ? "act" : "")
    readonly property color ink: judged ? Look[judged + "Text"] : Look.ink

    width: parent.width
    height: box.y + box.height + (error ? 18 + message.height : 0)

    // Many a list has a field in each row, most of them without a title, and all without an error at first.
    Loader {
        active: frame.title
        sourceComponent: Txt { text: frame.title; size: 39; weight: 800; color: frame.faulty ? Look.wrongText : Look.quiet }
    }
    Card {
        id: box
        y: frame.title ? 60 : 0
        width: frame.width; height: 156; radius: 48
        color: frame.bare ? "transparent" : frame.judged ? Look[frame.judged + "Soft"] : Look.card
        border.width: frame.bare ? 0 : frame.mood ? 7 : 4
        border.color: frame.mood ? Look[frame.mood] : Look.line
    }
    Loader {
        active: frame.judged
        x: frame.width - 54; y: box.y - 21
        sourceComponent: Mark {
            mark: frame.judged
            Rectangle { z: -1; anchors { fill: parent; margins: 12 } radius: width / 2; color: Look.snow } // the border must not show through
        }
    }
    Loader {
        id: message
        active: frame.error
        y: box.y + box.height + 18
        sourceComponent: Item {
            width: frame.width
            height: text.height
            Icon { y: 4; icon: "warning-circle"; size: 45; color: Look.wrongText }
            Txt { id: text; x: 57; width: parent.width - x; text: frame.error; size: 39; weight: 800; color: Look.wrongText }
        }
    }
}
