import QtQuick
import Kit

// What the cards of the lessons list have in common.
Panel {
    id: card
    property string title
    property bool devMode // only developers see this module

    width: parent.width

    Loader {
        active: card.devMode
        x: Look.margin; y: -24; z: 1
        sourceComponent: Rectangle {
            width: mark.width + 42; height: 54; radius: 27
            color: Look.rewardSoft
            Txt { id: mark; anchors.centerIn: parent; text: "Dev mode"; size: 36; weight: 900; color: Look.rewardText }
        }
    }
}
