import QtQuick
import Kit

// The tab that cannot be pressed is the selected one.
Pressable {
    id: tab
    property alias icon: shown.icon
    property bool within: false // a page under its screen is up, and a press leads back
    readonly property bool lit: within || !interactable
    readonly property color ink: lit ? Look.actText : Look.quiet

    height: 210
    Accessible.role: Accessible.PageTab

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 27
        width: 174; height: 96; radius: 48
        color: Look.actSoft
        opacity: tab.lit ? 1 : tab.down ? 0.6 : 0
    }
    Icon { id: shown; anchors.horizontalCenter: parent.horizontalCenter; y: 39; color: tab.ink }
    Txt { anchors.horizontalCenter: parent.horizontalCenter; y: 138; text: tab.text; size: 36; weight: 800; color: tab.ink }
}
