import QtQuick
import Kit

Page {
    view: "profile::ProfileScreenView"

    // A card around a column.
    component Block: Panel {
        default property alias content: column.data
        width: parent.width
        height: column.height + 2 * Look.margin
        Card { anchors.fill: parent }
        Column { id: column; x: Look.margin; y: Look.margin; width: parent.width - 2 * Look.margin; spacing: 24 }
    }
    component Figure: Card {
        property alias art: picture.art
        property alias caption: caption.text
        property alias label: amount.name
        height: 216
        Art { id: picture; x: 30; anchors.verticalCenter: parent.verticalCenter; size: 108 }
        Column {
            x: 159
            anchors.verticalCenter: parent.verticalCenter
            Label { id: amount; size: text.length > 7 ? 54 : 66; weight: 900 }
            Txt { id: caption; kind: "secondary"; size: 39 }
        }
    }

    ScrollView {
        anchors { fill: parent; topMargin: Device.safeTop; bottomMargin: Look.bottomPanel }
        before: 30

        Item {
            width: parent.width
            height: Look.touch
            Txt { anchors.verticalCenter: parent.verticalCenter; kind: "title"; text: "Profile" }
            IconButton { name: "buttonSettings"; anchors.right: parent.right; icon: "gear"; size: 84; color: Look.quiet; text: "Settings" }
        }
        Block {
            Row {
                spacing: 48
                AvatarWidget { name: "avatar"; width: 240; anchors.verticalCenter: parent.verticalCenter }
                Column {
                    anchors.verticalCenter: parent.verticalCenter
                    width: parent.parent.width - 288
                    topPadding: 30
                    spacing: -24
                    Label { name: "labelProfileName"; width: parent.width; kind: "card"; size: text.length > 14 ? 57 : 72; lines: 2 }
                    Pressable {
                        id: copy
                        name: "buttonID"
                        width: parent.width
                        height: Look.touch
                        radius: 24
                        slack: 36
                        text: "Copy the ID"
                        opacity: copy.down ? 0.6 : 1
                        Icon { anchors.verticalCenter: parent.verticalCenter; icon: "copy"; size: 45; color: Look.quiet }
                        Label { name: "labelProfileID"; x: 57; width: parent.width - x; anchors.verticalCenter: parent.verticalCenter; kind: "secondary"; size: 39 }
                    }
                }
            }
            Stack {
                name: "buttonLinkGroup"
                spacing: 30
                Txt { width: parent.width; topPadding: 12; kind: "secondary"; text: "You are a guest. With an account your progress is safe on any device." }
                Button { name: "buttonLinkAccount"; text: "Save my progress" }
            }
        }
        Tiles {
            Figure { width: parent.cell; art: "coin"; caption: "Loci earned"; label: "labelStatisticProgressLoci" }
            Figure { width: parent.cell; art: "books"; caption: "Lessons"; label: "labelStatisticProgressLessons" }
            Figure { width: parent.cell; art: "trophy"; caption: "Total score"; label: "labelStatisticTotalScore" }
            Figure { width: parent.cell; art: "bulb"; caption: "Accuracy"; label: "labelStatisticAnswersAccuracy" }
        }
        RowGroup {
            SettingsRow { name: "buttonGotoNumbersCheatsheet"; icon: "list-numbers"; text: "Peg lists"; value: "00 to 999" }
        }
        Block {
            name: "rateAppBlock"
            RateAppGroup { name: "rateAppGroup"; titleSize: 57; buttonKind: "light" }
        }
    }
}
