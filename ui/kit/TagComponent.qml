import QtQuick
import Engine as Engine

// A small coloured label. Moods: act, reward, right, wrong.
Engine.Label {
    id: tag
    property string mood: "act"
    property alias dark: colors.dark
    property color color: colors[mood + "Text"]
    property color background: colors[mood + "Soft"]

    view: "ui::TagComponent"
    implicitWidth: shown.implicitWidth + 48
    implicitHeight: 66

    ThemeColors { id: colors; dark: Look.dark }
    Rectangle { anchors.fill: parent; radius: height / 2; color: tag.background }
    Txt { id: shown; anchors.centerIn: parent; text: tag.text; size: 36; weight: 900; color: tag.color }
}
