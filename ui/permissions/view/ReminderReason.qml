import QtQuick
import Kit

// One thing that the app would remind of.
Panel {
    property alias icon: icon.icon
    property alias tint: icon.color
    property alias text: words.text

    implicitWidth: 105 + words.implicitWidth
    implicitHeight: 84

    Icon { id: icon; anchors.verticalCenter: parent.verticalCenter; size: 66 }
    Txt { id: words; x: 105; anchors.verticalCenter: parent.verticalCenter; size: 45 }
}
