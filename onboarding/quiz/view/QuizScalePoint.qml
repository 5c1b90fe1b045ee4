import QtQuick
import Kit

// A point of the scale. Without its picture it shows its number.
Tile {
    id: point
    // Set by the step.
    property int place
    property int among: 5
    property bool several

    name: "option"
    view: "onboarding::QuizOptionComponent"
    width: ((parent ? parent.width : 0) + 24) / Math.min(among, 7) - 24
    implicitHeight: 216
    Accessible.name: `${place + 1} of ${among}`

    Picture { id: image; name: "image"; size: Math.min(132, point.width - 36); anchors.centerIn: parent }
    Txt { visible: !image.active; anchors.centerIn: parent; kind: "card"; text: point.place + 1; color: point.ink }
    Label { name: "textAdditional"; active: false }
}
