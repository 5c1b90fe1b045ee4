import QtQuick
import Kit

// States: preTest, postTest, results.
ModuleCard {
    id: card
    property bool padlock
    property string blockers
    readonly property bool locked: state === "postTest" && padlock

    view: "learning::ModuleTestView"
    height: face.y + face.height + 36

    Card { anchors.fill: parent }
    ModuleHeading {
        id: heading
        width: card.width
        title: card.title
        titleEnd: width - Look.margin
        art: card.state === "preTest" ? "stopwatch" : "trophy"
        tile: Look.rewardSoft
        note: card.state === "results" ? "Your results" : card.state === "preTest" ? "See where you start"
            : card.locked ? "After " + card.blockers : "See how far you have come"
        noteIcon: card.locked ? "lock-key" : ""
    }
    Item {
        id: face
        x: 36; y: heading.height - 6
        width: card.width - 2 * x; height: card.state === "results" ? 168 : 144

        Button { name: "buttonPreTest"; active: card.state === "preTest"; height: face.height; kind: "light" }
        Button {
            id: postTest
            property bool gray
            name: "buttonPostTest"
            active: card.state === "postTest"
            height: face.height
            kind: gray ? "light" : "reward"
            icon: gray ? "" : "star"
        }
        Row {
            visible: card.state === "results"
            spacing: 24

            Result {
                icon: "target"
                Label { name: "textScore"; kind: "card" }
                Label { name: "textMaxScore"; kind: "secondary"; size: 36 }
            }
            Result {
                icon: "timer"
                Label { name: "textTimeTaken"; kind: "card" }
                Label { name: "textTimeMeasure"; kind: "secondary"; size: 36 }
            }
        }
    }

    component Result: Rectangle {
        default property alias content: column.data
        property alias icon: shown.icon

        width: (parent.parent.width - 24) / 2; height: 168; radius: 48
        color: Look.ground
        Icon { id: shown; x: 42; y: 48; color: Look.actText }
        Column { id: column; x: 144; y: 24; spacing: -9 }
    }
}
