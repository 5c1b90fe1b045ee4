import QtQuick
import Kit

// Lies over everything and takes no touches.
Panel {
    view: "ui::FPSCounterView"
    anchors.horizontalCenter: parent.horizontalCenter
    y: Math.max(12, Device.safeTop - height + 12)
    width: 222
    height: 60

    Rectangle { anchors.fill: parent; radius: height / 2; color: Look.veil }
    Label {
        name: "rate"
        property int fps: 60
        anchors.centerIn: parent
        size: 36; weight: 800
        color: fps >= 50 ? Look.keptDark.rightText : fps >= 25 ? Look.keptDark.rewardText : Look.keptDark.wrongText
        text: "FPS: –"
    }
}
