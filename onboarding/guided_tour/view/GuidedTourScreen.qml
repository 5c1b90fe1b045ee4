import QtQuick
import Kit

Page {
    view: "onboarding::GuidedTourScreenView"
    mainButton: Array.from(content.children).find(page => page.visible)?.mainButton ?? null

    Panel { id: content; name: "content"; anchors.fill: parent }
    Header {
        GuidedTourProgressBar { name: "progress"; active: false; anchors.centerIn: parent }
    }
    // Until the pictures have come.
    Panel {
        name: "waiting"
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Look.ground }
        Spinner { size: 132; anchors.centerIn: parent }
    }
    // It takes the touches, so that a quick second press skips no page.
    TouchArea {
        name: "switchingMask"
        active: false
        anchors.fill: parent
        Rectangle { y: Device.safeTop + Look.touch; width: parent.width; height: parent.height - y; color: Look.ground }
    }
}
