import QtQuick
import Kit

Sheet {
    title: "Choices"

    component Answer: Tile {
        id: tile
        property alias art: picture.art
        width: 490; height: 420
        Art { id: picture; y: 42; size: 222; anchors.horizontalCenter: parent.horizontalCenter }
        Txt { y: 291; anchors.horizontalCenter: parent.horizontalCenter; kind: "button"; text: tile.text; color: tile.ink }
    }

    Tiles {
        Answer { art: "fox"; text: "Fox" }
        Answer { art: "top-hat"; text: "Top hat"; on: true }
        Answer { art: "key"; text: "Key"; state: "right" }
        Answer { art: "trumpet"; text: "Trumpet"; state: "wrong" }
    }
    Row {
        spacing: 48
        Switch { on: true }
        Switch {}
        Switch { on: true; interactable: false }
        ToggleSwitch { on: true; labelOn: "On" }
        ToggleSwitch { labelOff: "Off" }
    }
    Tiles {
        Slider { width: parent.cell; value: 0.6 }
        Slider { width: parent.cell; value: 0.3; interactable: false }
    }
    ExpandableToggle { text: "Cards and numbers" }
    ExpandableToggle {
        text: "Memory foundations"
        on: true
        Txt { text: "The story method" }
        Gap {}
        Txt { text: "Ten words, one story" }
    }
}
