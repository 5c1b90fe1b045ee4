import QtQuick

// A text that never changes. Kinds: title, heading, card, button, body, secondary, caps.
Text {
    property string kind: "body"
    property int size: kind === "body" ? 48 : kind === "secondary" ? 42 : kind === "button" ? 54 : kind === "card" ? 57
                     : kind === "heading" ? 81 : kind === "title" ? 96 : 39
    property int weight: kind === "body" || kind === "secondary" ? 700 : kind === "button" || kind === "caps" ? 800 : 900

    color: kind === "secondary" || kind === "caps" ? Look.quiet : Look.ink
    linkColor: Look.actText
    font.family: "Nunito"
    font.pixelSize: size
    font.weight: weight
    font.capitalization: kind === "caps" ? Font.AllUppercase : Font.MixedCase
    font.letterSpacing: kind === "caps" ? 3 : 0
    lineHeight: size > 72 ? 0.95 : 1
    textFormat: Text.PlainText
    wrapMode: Text.Wrap
    Accessible.role: Accessible.StaticText
    Accessible.name: text
}
