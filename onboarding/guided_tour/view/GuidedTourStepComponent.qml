import QtQuick
import Kit

Panel {
    readonly property alias mainButton: buttons.mainButton

    view: "onboarding::GuidedTourStepComponent"
    anchors.fill: parent

    ScrollView {
        y: Device.safeTop + Look.touch
        width: parent.width
        height: body.y + buttons.y - y - 24
        before: Math.max(24, (height - column.height - after) / 2)
        after: 24

        Column {
            id: column
            width: parent.width
            spacing: 54

            RuntimeImageThemeUpdater {
                property size pixels
                name: "image"
                x: (parent.width - width) / 2
                width: Math.min(parent.width, pixels.width)
                height: pixels.height
            }
            Column {
                width: parent.width
                spacing: 21
                TextWithTextThemeUpdater { name: "headline"; width: parent.width; kind: "heading"; rich: true; align: Text.AlignHCenter }
                TextWithTextThemeUpdater { name: "subheading"; width: parent.width; color: Look.quiet; rich: true; align: Text.AlignHCenter }
            }
            Stack { name: "bulletPointsContainer"; spacing: 24 }
            Panel {
                name: "imagesContainer"
                width: parent.width
                implicitHeight: row.height
                holder: row

                Row {
                    id: row
                    x: (parent.width - width) / 2
                    spacing: 54
                    Picture { active: false; size: 180 }
                    Picture { active: false; size: 180 }
                    Picture { active: false; size: 180 }
                    Picture { active: false; size: 180 }
                }
            }
        }
    }
    Body {
        id: body
        Foot { id: buttons; name: "buttonsContainer" }
    }
}
