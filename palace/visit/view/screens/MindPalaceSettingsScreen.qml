import QtQuick
import Kit

// On its side the two groups stand beside each other.
Page {
    id: page
    view: "palace::MindPalaceSettingsScreenView"

    component Toggled: SettingsRow {
        id: row
        property alias switchName: toggle.name
        Switch { id: toggle; text: row.text }
    }

    Header { id: header; y: Device.safeTop + 24; width: Math.max(groups.width + 96, 0); title: "Palace settings" }
    Grid {
        id: groups
        readonly property real cell: Math.min(Device.landscape ? 875 : 1024, (page.width - Device.safeLeft - Device.safeRight - 2 * Look.margin - (columns - 1) * spacing) / columns)
        anchors { horizontalCenter: parent.horizontalCenter; top: header.bottom; topMargin: 24 }
        columns: Device.landscape ? 2 : 1
        spacing: Device.landscape ? 100 : 50

        RowGroup {
            width: groups.cell
            title: "Walking and looking"
            SettingsRow { text: "Walking speed"; Slider { name: "movementSpeed"; width: groups.cell * 0.42 } }
            SettingsRow { text: "Turning speed"; Slider { name: "rotationSpeed"; width: groups.cell * 0.42 } }
            Toggled { text: "Joystick for looking"; switchName: "secondJoystick" }
            Toggled { text: "Invert up and down"; switchName: "invertY" }
            Toggled { text: "Invert left and right"; switchName: "invertX" }
        }
        Column {
            width: groups.cell
            spacing: 24
            RowGroup {
                title: "Sound and picture"
                Toggled { text: "Music"; switchName: "music" }
                Toggled { text: "Sounds"; switchName: "sounds" }
                SettingsRow {
                    text: "Graphics"
                    IconButton { name: "graphicsLeft"; icon: "caret-left"; size: 54; color: Look.actText; text: "Lower" }
                    Label { name: "graphics"; anchors.verticalCenter: parent.verticalCenter; width: 210; align: Text.AlignHCenter; size: 45; weight: 900 }
                    IconButton { name: "graphicsRight"; icon: "caret-right"; size: 54; color: Look.actText; text: "Higher" }
                }
            }
            Label { name: "graphicsTip"; x: 24; width: parent.width - 48; kind: "secondary" }
        }
    }
}
