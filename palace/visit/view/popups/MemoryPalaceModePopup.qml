import QtQuick
import Kit

PopupFrame {
    id: popup
    view: "palace::MemoryPalaceModePopupView"
    cardWidth: Math.min(1590, width - 72)

    component Mode: Pressable {
        id: mode
        property alias icon: icon.icon
        property alias description: description.text
        property bool selected: false
        property string tag

        width: (parent.width - 24) / 2; height: Math.max(228, description.y + description.height + 36)
        opacity: interactable || selected ? 1 : 0.45

        Card {
            anchors.fill: parent
            radius: 54
            scale: mode.down ? 0.97 : 1
            color: mode.selected ? Look.actSoft : Look.card
            border { width: mode.selected ? 7 : 4; color: mode.selected ? Look.act : Look.line }

            Icon { id: icon; x: 39; y: 39; color: Look.actText }
            Txt { x: 132; y: 39; text: mode.text; size: 51; weight: 900 }
            Txt { id: description; x: 39; y: 132; width: mode.width - 78; kind: "secondary"; size: 39 }
            Loader { x: mode.width - width - 30; y: -24; active: mode.tag !== ""; sourceComponent: Rectangle {
                width: 192; height: 60; radius: 30; color: Look.act
                Txt { anchors.centerIn: parent; text: mode.tag; size: 36; weight: 900; color: Look.snow }
            } }
        }
    }

    PalacePopupHeading { title: "Choose a mode" }
    Grid {
        width: parent.width
        columns: 2
        spacing: 24
        topPadding: 12
        Mode { name: "exploration"; icon: "binoculars"; text: "Explore"; description: "See what stands where." }
        Mode { name: "singleRoom"; icon: "door-open"; text: "This room"; description: "Put back this room’s objects." }
        Mode { name: "sequential"; icon: "list-numbers"; text: "Room by room"; description: "See each room, then recreate it." }
        Mode { name: "entirePalace"; icon: "castle-turret"; text: "Whole palace"; description: "Put back all objects in one go." }
    }
    Link { name: "creation"; property bool selected; property string tag; width: parent.width; text: "Creation" }

    PalacePopupBar { name: "popupBar"; parent: popup }
}
