import QtQuick

// The colours that differ between the themes. `Look` has those of the app's theme; what must keep to one theme has its
// own: ThemeColors { id: colors; dark: true }
QtObject {
    property bool dark

    readonly property color ground: dark ? "#15132B" : "#F6F3EE"
    readonly property color card: dark ? "#221F41" : "#FFFFFF"
    readonly property color edge: dark ? "#0E0C20" : "#E4DED4"
    readonly property color line: dark ? "#35315C" : "#E9E3DA"
    readonly property color ink: dark ? "#F4F1FF" : "#1E1A3C"
    readonly property color quiet: dark ? "#A7A1CC" : "#66617F"

    readonly property color actText: dark ? "#B3A2FF" : "#5B3DE6"
    readonly property color actSoft: dark ? "#332B66" : "#ECE7FF"
    readonly property color rewardText: dark ? "#FFC861" : "#8F5900"
    readonly property color rewardSoft: dark ? "#45362F" : "#FFF1D6"
    readonly property color rightText: dark ? "#5FE0A8" : "#0B7548"
    readonly property color rightSoft: dark ? "#163B3A" : "#DDF6EA"
    readonly property color wrongText: dark ? "#FF8FA3" : "#C02B4A"
    readonly property color wrongSoft: dark ? "#46213F" : "#FDE3E8"

    // Of maps.
    readonly property color sea: dark ? "#182345" : "#D8ECF7"
    readonly property color land: dark ? "#3E3F6B" : "#F4F0E8"
    readonly property color landAsked: dark ? "#DDB264" : "#FFD37D"
    readonly property color landSeen: dark ? "#3F8570" : "#A9E5C8"
    readonly property color frontier: dark ? "#12142B" : "#A9A3B8"
}
