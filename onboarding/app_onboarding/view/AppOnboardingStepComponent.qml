import QtQuick
import Kit

// A page of the onboarding. Its things stand under the screen's arches, its words on the sheet below.
Panel {
    id: page
    property int picture: 0
    readonly property real horizon: height * 0.52
    // The first thing is the large one in the middle.
    readonly property var pictures: ({
        1: ["brain", "bulb", "star", "books", "rocket"],
        2: ["fox", "top-hat", "speech", "trumpet", "key"],
        3: ["palace", "key", "bell", "trumpet", "fox"],
        4: ["trophy", "stopwatch", "fire", "coin", "heart"]
    })
    readonly property var things: pictures[picture] ?? []
    readonly property alias mainButton: buttons.mainButton

    name: "page"
    view: "onboarding::AppOnboardingStepComponent"

    Item {
        x: (page.width - width) / 2
        y: page.horizon - height
        width: 1125 // of the picture
        height: 1090
        scale: Math.min(1, page.horizon / height)
        transformOrigin: Item.Bottom

        Art { art: page.things[0] ?? ""; size: 480; y: 510; anchors.horizontalCenter: parent.horizontalCenter }
        Art { art: page.things[1] ?? ""; size: 210; x: 190; y: 270; rotation: -14 }
        Art { art: page.things[2] ?? ""; size: 190; x: 740; y: 230; rotation: 12 }
        Art { art: page.things[3] ?? ""; size: 180; x: 80; y: 700; rotation: -10 }
        Art { art: page.things[4] ?? ""; size: 190; x: 860; y: 660; rotation: 10 }
    }
    Body {
        Column {
            y: page.horizon + 150 - parent.y
            width: parent.width
            spacing: 30

            Label { name: "textTitle"; width: parent.width; kind: "title"; size: 90; align: Text.AlignHCenter }
            Label { name: "textDescription"; width: parent.width; size: 51; color: Look.quiet; align: Text.AlignHCenter }
        }
        Foot { id: buttons; name: "layoutButtons" }
    }
}
