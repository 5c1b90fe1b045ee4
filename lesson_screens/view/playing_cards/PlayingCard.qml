import QtQuick
import Kit

// As high as it is told to be: its face is laid out at 600 by 840, and scaled.
Panel {
    id: card
    property string code
    property string suit // its icon
    property string ink // "red", "black", or neither
    property var pattern: [] // numbers of `marks`, from 1
    property real pipScale: 1
    property string picture
    property string outline: "Default"
    readonly property color color: ink === "red" ? Look.redOnSnow : ink === "black" ? Look.inkOnSnow : Look.quietOnSnow
    readonly property bool isBlank: !code && !suit
    readonly property var marks: [
        [0, 0], [0, -130], [0, 130], [0, -260], [0, 260], [-115, -260], [115, -260], [-115, 260], [115, 260], [-115, 0], [115, 0],
        [-115, -87], [115, -87], [-115, 87], [115, 87], [0, -173], [0, 173], [-132, -240], [132, 240]
    ]

    name: "card"
    view: "lesson_screens::PlayingCardComponent"
    width: height * 5 / 7
    height: parent.height

    Card {
        anchors.fill: parent
        radius: card.width / 12
        color: card.isBlank ? Look.card : Look.snow
        border.width: card.outline === "Default" ? 4 : 12
        border.color: ({ Selected: Look.act, Correct: Look.right, Incorrect: Look.wrong })[card.outline] ?? Look.line
    }
    Item {
        anchors.centerIn: parent
        width: 600
        height: 840
        scale: card.height / height

        Txt { anchors.centerIn: parent; visible: card.isBlank; text: "?"; size: 240; weight: 900; color: Look.line }
        Rectangle {
            anchors.centerIn: parent
            visible: card.picture
            width: 390
            height: 616
            color: "transparent"
            border.width: 4
            border.color: Look.violet
            Art { anchors { fill: parent; margins: 3 } art: card.picture; size: 616; enlarged: 1.5; fillMode: Image.Stretch }
        }
        Repeater {
            model: card.pattern
            Icon {
                required property int modelData
                anchors { centerIn: parent; horizontalCenterOffset: card.marks[modelData - 1][0]; verticalCenterOffset: card.marks[modelData - 1][1] }
                icon: card.suit
                enlarged: 1.5
                color: card.color
                size: 240 * card.pipScale * (card.picture ? 0.8 : 1)
                rotation: card.marks[modelData - 1][1] > 0 ? 180 : 0
            }
        }
        Mark { x: 462; y: 24; size: 114; mark: ({ Correct: "right", Incorrect: "wrong" })[card.outline] ?? "" }
        Repeater {
            model: 2
            Item {
                required property int index
                anchors.fill: parent
                rotation: index * 180
                Txt { x: 63 - width / 2; y: 15; text: card.code; size: 96; weight: 900; color: card.color; font.letterSpacing: -6 }
                Icon { x: 30; y: 132; size: 69; icon: card.suit; enlarged: 1.5; color: card.color }
            }
        }
    }
}
