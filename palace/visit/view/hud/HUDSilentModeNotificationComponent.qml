import QtQuick
import Kit

// It waits above the screen's upper edge.
Panel {
    id: root
    property bool silent: false
    readonly property real way: Device.safeTop + 257.5

    view: "palace::HUDSilentModeNotificationComponent"
    width: parent.width

    Panel {
        name: "notice"
        active: false
        x: (root.width - width) / 2; y: -47.5 - height
        width: row.width + 108; height: Look.touch

        HUDPlate {}
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 21
            Icon { anchors.verticalCenter: parent.verticalCenter; icon: root.silent ? "speaker-slash" : "speaker-high"; size: 60; color: Look.lamp }
            Label { name: "text"; weight: 900; color: Look.snow }
        }
    }
}
