pragma Singleton
import QtQuick
import Engine as Engine

// The colours and measures of the app. No template holds a colour of its own.
QtObject {
    readonly property bool dark: Engine.Appearance.dark

    readonly property color ground: dark ? "#15132B" : "#F6F3EE"
    readonly property color card: dark ? "#221F41" : "#FFFFFF"
    readonly property color edge: dark ? "#0E0C20" : "#E4DED4"
    readonly property color line: dark ? "#35315C" : "#E9E3DA"
    readonly property color ink: dark ? "#F4F1FF" : "#1E1A3C"
    readonly property color quiet: dark ? "#A7A1CC" : "#6F6A8A"

    readonly property color act: "#6C4DF6"
    readonly property color actEdge: "#4E33C9"
    readonly property color actText: dark ? "#B3A2FF" : "#5B3DE6"
    readonly property color actSoft: dark ? "#332B66" : "#ECE7FF"
    readonly property color reward: "#FFB020"
    readonly property color rewardEdge: "#D98A00"
    readonly property color rewardText: dark ? "#FFC861" : "#8F5900"
    readonly property color rewardSoft: dark ? "#45362F" : "#FFF1D6"
    readonly property color right: "#1FB978"
    readonly property color rightEdge: "#14905C"
    readonly property color rightText: dark ? "#5FE0A8" : "#0B7548"
    readonly property color rightSoft: dark ? "#163B3A" : "#DDF6EA"
    readonly property color wrong: "#F0506E"
    readonly property color wrongEdge: "#C9304F"
    readonly property color wrongText: dark ? "#FF8FA3" : "#C9304F"
    readonly property color wrongSoft: dark ? "#46213F" : "#FDE3E8"

    // The same in both themes: the deep grounds of welcomes and rewards, and what stands on them.
    readonly property color night: "#1D1747"
    readonly property color dusk: "#2A2160"
    readonly property color violet: "#4B38B8"
    readonly property color orchid: "#A05BFF"
    readonly property color sky: "#7FD1E8"
    readonly property color lamp: "#FFD699"
    readonly property color snow: "#FFFFFF"
    readonly property color snowQuiet: "#D9FFFFFF"
    readonly property color snowEdge: "#CFC6FF"
    readonly property color inkOnSnow: "#1E1A3C"
    readonly property color actOnSnow: "#5B3DE6"
    readonly property color shine: "#59FFFFFF"
    readonly property color veil: "#990B0920"

    readonly property int column: 1125   // content keeps to this width, in the middle
    readonly property int margin: 54     // of a page, and inside a card
    readonly property int formMargin: 72
    readonly property int gap: 42        // between cards
    readonly property int touch: 132     // the smallest target
    readonly property int bottomPanel: 210 + Device.safeBottom
}
