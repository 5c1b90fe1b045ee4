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
    property color color: shown.face.quiet ? Look.at(this).quiet : Look.at(this).ink
    property bool rich: false // <b>, <i>, <a href> and <cspace=HUNDREDTHS>, of the size, count; never for what a user typed
    property bool balanced: align === Text.AlignHCenter || kind === "heading" // its lines are of about one length
    readonly property bool stressed: rich && text.includes("<b>")

    // All that is not one of those tags is text. All our text is bold, so stress takes the heaviest weight, which only
    // Qt's full rich text can ask for.
    function styled(text) {
        const stands = { "<b>": '<b style="font-weight:900">', "\n": "<br>", "<": "&lt;", ">": "&gt;", "&": "&amp;", "</cspace>": "</span>" }
        return text.replace(/<\/?[bi]>|<a href=(?:'[^'<>]*'|"[^"<>]*")>|<\/a>|<cspace=-?[\d.]+>|<\/cspace>|[<>&\n]/g, piece => stands[piece] || piece)
                   .replace(/<cspace=([-\d.]+)>/g, (tag, hundredths) => `<span style="letter-spacing:${hundredths * size / 100}px">`)
                   .replace(/(<a [^>]*)>/g, `$1 style="color:${Look.at(label).actText}">`)
    }

    // The least width that needs no further line. Texts with breaks of their own, or with very long words, are left alone.
    function balancedWidth() {
        if (/\n|\S{14}/.test(text)) return width
        const least = leastWidth(rich ? text.replace(/<[^>]*>/g, "") : text, shown.font, width, lines)
        return stressed ? Math.min(width, least + 2 * size) : least // its bold words are wider than was measured
    }

    implicitWidth: shown.implicitWidth
    implicitHeight: shown.implicitHeight
    baselineOffset: shown.baselineOffset

    Txt {
        id: shown
        x: label.balanced && horizontalAlignment === Text.AlignHCenter ? Math.round((label.width - width) / 2) : 0
        width: label.balanced && label.width > 0 ? label.balancedWidth() : label.width
        text: label.rich ? label.styled(label.text) : label.text
        weight: label.stressed ? 600 : face.weight
        textFormat: label.stressed ? Text.RichText : label.rich ? Text.StyledText : Text.PlainText
        color: label.colorName ? Look[label.colorName] : label.color
        elide: maximumLineCount < 1000 ? Text.ElideRight : Text.ElideNone
        linkColor: Look.at(this).actText
        onLinkActivated: link => label.follow(link)
    }
}
