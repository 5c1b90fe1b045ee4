import QtQuick
import Kit

Panel {
    view: "onboarding::BulletPointComponent"
    width: parent ? parent.width : 0
    implicitHeight: Math.max(156, words.height + 54)

    Card { anchors.fill: parent; radius: 48 }
    Picture { id: icon; name: "icon"; x: 36; size: 96; anchors.verticalCenter: parent.verticalCenter }
    TextWithTextThemeUpdater {
        id: words
        name: "text"
        x: icon.active ? 162 : Look.margin
        width: parent.width - x - 36
        anchors.verticalCenter: parent.verticalCenter
        size: 45
        rich: true
        balanced: true
    }
}
