import QtQuick
import Kit

Tile {
    id: option
    // Set by the step.
    property int place
    property int among
    property bool several: false // may be chosen

    name: "option"
    view: "onboarding::QuizOptionComponent"
    width: parent ? parent.width : 0
    implicitHeight: Math.max(204, Math.max(words.height, more.height) + 84)

    Picture { id: image; name: "image"; x: 42; size: 120; anchors.verticalCenter: parent.verticalCenter }
    Txt {
        id: words
        x: image.active ? 198 : Look.margin
        width: (more.active ? more.x : mark.x) - x - 24
        anchors.verticalCenter: parent.verticalCenter
        kind: "button"
        text: option.text
        color: option.ink
    }
    Label { id: more; name: "textAdditional"; x: mark.x - width; width: 300; align: Text.AlignRight; kind: "secondary"; anchors.verticalCenter: parent.verticalCenter }
    Rectangle {
        id: mark
        x: option.width - Look.margin - width
        anchors.verticalCenter: parent.verticalCenter
        visible: option.several
        width: visible ? 72 : 0; height: 72; radius: 21
        color: option.on ? Look.act : Look.card
        border { width: option.on ? 0 : 6; color: Qt.alpha(Look.quiet, 0.6) }
        Icon { anchors.centerIn: parent; visible: option.on; icon: "check"; size: 48; color: Look.snow }
    }
}
