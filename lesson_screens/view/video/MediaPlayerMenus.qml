import QtQuick
import Engine as Engine
import Kit

// The options, and behind them quality and speed. One is open at a time; they grow upwards.
Panel {
    view: "lesson_screens::MediaPlayerMenus"
    width: parent.width

    component Menu: Panel {
        default property alias content: column.data
        active: false
        anchors.bottom: parent.bottom
        width: parent.width; height: column.height + 48

        Card { anchors.fill: parent }
        TouchArea { anchors.fill: parent }
        Column { id: column; x: 24; y: 24; width: parent.width - 48 }
    }
    component Entry: Pressable {
        id: entry
        property alias icon: icon.icon
        property alias value: value.name
        width: parent.width; height: Look.touch; radius: 39

        Rectangle { anchors.fill: parent; visible: entry.down; radius: 39; color: Look.actSoft }
        Icon { id: icon; x: 24; anchors.verticalCenter: parent.verticalCenter; size: 60; color: Look.actText }
        Txt { x: 114; anchors.verticalCenter: parent.verticalCenter; text: entry.text; weight: 800 }
        Label { id: value; anchors { right: parent.right; rightMargin: 30; verticalCenter: parent.verticalCenter } color: Look.quiet }
    }
    component Choices: Panel {
        default property alias content: grid.data
        width: parent.width; height: grid.height
        Grid { id: grid; width: parent.width; columns: 3 }
    }
    component Choice: Engine.Toggle {
        id: choice
        width: parent.width / 3; height: Look.touch
        activeFocusOnTab: true
        takesEnter: true
        Accessible.role: Accessible.RadioButton
        Accessible.name: text
        Accessible.checked: on

        Rectangle { anchors { fill: parent; margins: 9 } radius: 39; color: choice.on ? Look.act : Look.actSoft }
        Txt { anchors.centerIn: parent; text: choice.text; weight: 800; color: choice.on ? Look.snow : Look.actText }
        FocusRing { anchors.margins: 0 }
    }

    Menu {
        name: "optionsMenu"
        Entry { name: "qualityEntry"; icon: "sliders-horizontal"; text: "Quality"; value: "quality" }
        Entry { name: "speedEntry"; icon: "gauge"; text: "Speed"; value: "speed" }
    }
    Menu {
        name: "qualityMenu"
        Entry { name: "qualityBack"; icon: "caret-left"; text: "Quality" }
        Choices { name: "qualities"; Choice {} Choice {} Choice {} Choice {} Choice {} }
    }
    Menu {
        name: "speedMenu"
        Entry { name: "speedBack"; icon: "caret-left"; text: "Speed" }
        Choices { name: "speeds"; Choice {} Choice {} Choice {} Choice {} Choice {} Choice {} }
    }
}
