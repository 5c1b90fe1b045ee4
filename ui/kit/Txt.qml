import QtQuick

// A text that never changes. Its `kind` is one of `Look.type`.
Text {
    property string kind: "body"
    readonly property var face: Look.type[kind]
    property int size: face.size
    property int weight: face.weight

    color: face.quiet ? Look.at(this).quiet : Look.at(this).ink
    font.family: "Nunito"
    font.pixelSize: size
    font.weight: weight
    font.capitalization: face.caps ? Font.AllUppercase : Font.MixedCase
    font.letterSpacing: face.caps ? 3 : 0
    lineHeight: size > 72 ? 0.95 : 1
    textFormat: Text.PlainText
    wrapMode: Text.Wrap
    Accessible.role: Accessible.StaticText
    Accessible.name: text
}
