import QtQuick
import Engine as Engine
import Kit

Panel {
    view: "lesson_screens::StarsComponent"
    implicitWidth: row.width
    implicitHeight: row.height

    component Star: Engine.Toggle {
        id: star
        name: "star"
        width: 168; height: 168
        activeFocusOnTab: interactable || activeFocus
        takesEnter: !on
        Accessible.role: Accessible.CheckBox
        Accessible.name: text
        Accessible.checked: on

        Icon { anchors.centerIn: parent; icon: "star"; size: 138; color: star.on ? Look.reward : Qt.alpha(Look.quiet, 0.3); scale: star.down ? 0.85 : 1 }
        FocusRing { anchors.margins: 0 }
    }

    Row {
        id: row
        Star { text: "1 star" }
        Star { text: "2 stars" }
        Star { text: "3 stars" }
        Star { text: "4 stars" }
        Star { text: "5 stars" }
    }
}
