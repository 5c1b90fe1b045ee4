import QtQuick
import Engine as Engine

// A text that code sets. It wraps when it is given a width.
Engine.Label {
    id: label
    property alias kind: shown.kind
    property alias size: shown.size
    property alias weight: shown.weight
    property alias align: shown.horizontalAlignment
    property alias lines: shown.maximumLineCount // longer texts end in dots
    property color color: shown.face.quiet ? Look.quiet : Look.ink
    property bool rich: false // <b>, <i> and <a href> count; never for what a user typed
    property color emphasis: Look.actText // of <b>, since all our text is bold

    function styled(text) {
        return text.replace(/\n/g, "<br>").replace(/<b>/g, `<font color="${emphasis}">`).replace(/<\/b>/g, "</font>")
    }

    implicitWidth: shown.implicitWidth
    implicitHeight: shown.implicitHeight
    baselineOffset: shown.baselineOffset

    Txt {
        id: shown
        width: label.width
        text: label.rich ? label.styled(label.text) : label.text
        textFormat: label.rich ? Text.StyledText : Text.PlainText
        color: label.colorName ? Look[label.colorName] : label.color
        elide: maximumLineCount < 1000 ? Text.ElideRight : Text.ElideNone
        linkColor: Look.actText
        onLinkActivated: link => label.follow(link)
    }
}
