pragma Singleton
import QtQuick
import Engine as Engine

// The colours and measures of the app. No template holds a colour of its own.
ThemeColors {
    id: look
    dark: Engine.Appearance.dark

    readonly property color act: "#6C4DF6"
    readonly property color actEdge: "#4E33C9"
    readonly property color reward: "#FFB020"
    readonly property color rewardEdge: "#D98A00"
    readonly property color right: "#1FB978"
    readonly property color rightEdge: "#14905C"
    readonly property color wrong: "#F0506E"
    readonly property color wrongEdge: "#C9304F"

    // The same in both themes: the deep grounds of welcomes and rewards, and what stands on them.
    readonly property color night: "#1D1747"
    readonly property color dusk: "#2A2160"
    readonly property color violet: "#4B38B8"
    readonly property color orchid: "#A05BFF"
    readonly property color sky: "#7FD1E8"
    readonly property color lamp: "#FFD699"
    readonly property color snow: "#FFFFFF"
    readonly property color snowQuiet: "#EDFFFFFF"
    readonly property color snowEdge: "#CFC6FF"
    readonly property color inkOnSnow: "#1E1A3C"
    readonly property color actOnSnow: "#5B3DE6"
    readonly property color redOnSnow: "#D92B3F"
    readonly property color quietOnSnow: "#716B90"
    readonly property color shine: "#59FFFFFF"
    readonly property color veil: "#990B0920"

    readonly property var type: ({
        title:     { size: 96, weight: 900 },
        heading:   { size: 81, weight: 900 },
        card:      { size: 57, weight: 900 },
        button:    { size: 54, weight: 800 },
        body:      { size: 48, weight: 700 },
        secondary: { size: 42, weight: 700, quiet: true },
        caps:      { size: 39, weight: 800, quiet: true, caps: true }
    })
    readonly property var buttons: buttonsIn(this)

    // The theme that an item inherits: dark in `darkItem` and all that lies in it, else the app's.
    property Item darkItem
    readonly property ThemeColors keptDark: ThemeColors {
        readonly property var buttons: look.buttonsIn(this)
        dark: true
    }

    function at(item) {
        if (darkItem)
            for (; item; item = item.parent)
                if (item === darkItem) return keptDark
        return look
    }

    // Enter that no focused button or field has taken presses what looks like the main button. Where there is none to press,
    // it chooses what has the keys.
    function pressMain(event, page) {
        if (event.key !== Qt.Key_Return && event.key !== Qt.Key_Enter) return
        event.accepted = true
        if (event.isAutoRepeat) return
        const main = page.mainButton ?? buttonOf("main", page) ?? buttonOf("snow", page) ?? buttonOf("reward", page)
        if (!main?.press()) page.Window.activeFocusItem?.press?.()
    }

    function buttonOf(kind, item) {
        if (item.kind === kind && item.interactable) return item
        for (const child of Array.from(item.children)) {
            const found = child.visible ? buttonOf(kind, child) : null
            if (found) return found
        }
        return null
    }

    function buttonsIn(theme) {
        return {
            main:   { face: act,        edge: actEdge,                   ink: snow },
            light:  { face: theme.card, edge: theme.edge,                ink: theme.ink, outline: 4 },
            loses:  { face: theme.card, edge: theme.edge,                ink: theme.wrongText, outline: 4 },
            snow:   { face: snow,       edge: snowEdge,                  ink: actOnSnow },
            reward: { face: reward,     edge: rewardEdge,                ink: inkOnSnow },
            right:  { face: right,      edge: rightEdge,                 ink: inkOnSnow },
            wrong:  { face: wrongEdge,  edge: Qt.darker(wrongEdge, 1.3), ink: snow },
            off:    { face: theme.line, edge: theme.line,                ink: theme.quiet }
        }
    }

    readonly property int column: Math.round(Engine.Device.column) // content keeps to this width, in the middle
    readonly property int margin: 54     // of a page, and inside a card
    readonly property int formMargin: 72
    readonly property int gap: 42        // between cards
    readonly property int touch: 132     // the smallest target
    readonly property int topPanel: Device.safeTop + 150
    readonly property int bottomPanel: 210 + Device.safeBottom
}
