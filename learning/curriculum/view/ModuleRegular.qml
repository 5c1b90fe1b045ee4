import QtQuick
import Kit

// Closed, it is a heading with its progress. As it opens, a banner comes down and picture and progress move to their places.
ModuleCard {
    id: card
    property int number
    property bool comingSoon
    property string blockers
    property bool filledStar
    property bool checkStars
    property bool checkLoci
    readonly property real open: toggle.openness * toggle.openness * (3 - 2 * toggle.openness)
    readonly property int bannerHeight: 330
    readonly property real countsWidth: Math.max(stars.width, loci.width)

    function mix(closed, opened) { return closed + (opened - closed) * open }

    view: "learning::ModuleRegularView"
    height: toggle.height

    ExpandableToggle {
        id: toggle
        name: "expandableToggle"
        Accessible.name: card.title
        takesEnter: true
        arrow: false
        scaleDuration: 0.25
        headerHeight: card.mix(heading.height, card.bannerHeight + (card.comingSoon ? 24 : 156))

        header: [
            ModuleHeading {
                id: heading
                width: card.width
                visible: opacity > 0
                opacity: 1 - 3 * card.open
                title: card.title
                dimmed: !toggle.interactable
                note: card.comingSoon ? "Coming soon" : card.blockers ? "After " + card.blockers : ""
                noteIcon: card.comingSoon ? (dimmed ? "binoculars" : "") : card.blockers ? "lock-key" : ""
            },
            Loader {
                active: card.open > 0
                x: 4; y: 4
                width: card.width - 8; height: card.bannerHeight * card.open
                sourceComponent: ModuleBanner { number: card.number; title: card.title; opacity: Math.min(1, 2 * card.open) }
            },
            Picture {
                property string status // set by its view
                name: "imageMain"
                view: "ui::RemotePicture"
                art: "books"
                x: card.mix(57, card.width - 390); y: card.mix(57, 24)
                size: card.mix(126, 288)
                rotation: card.mix(0, 8)
                opacity: heading.dimmed ? 0.5 : 1
            },
            Item {
                visible: !card.comingSoon && opacity > 0
                opacity: card.blockers ? card.open : 1

                ModuleProgressComponent {
                    name: "moduleProgressBar"
                    x: card.mix(heading.lineX, Look.margin)
                    y: card.mix(heading.lineY - 36, card.bannerHeight + 15)
                    width: card.mix(card.width - heading.lineX - Look.margin - stars.width - loci.width - 60,
                                    card.width - 2 * Look.margin - 42 - card.countsWidth)
                    thickness: card.mix(21, 30)
                    labelled: false // the lessons below say it
                    stopsOpacity: Math.max(0, 4 * card.open - 3)
                }
                ModuleCount {
                    id: stars
                    x: card.width - Look.margin - card.mix(width + 30 + loci.width, card.countsWidth)
                    y: card.mix(heading.lineY + 6, card.bannerHeight + 30)
                    icon: "star"
                    complete: card.checkStars
                    color: card.filledStar ? Look.reward : Look.quiet
                    Label { name: "textProgressStars"; kind: "secondary"; size: 39; weight: 800 }
                }
                ModuleCount {
                    id: loci
                    x: card.width - Look.margin - card.mix(width, card.countsWidth)
                    y: card.mix(heading.lineY + 6, card.bannerHeight + 84)
                    icon: lociText.active ? "coin" : ""
                    complete: card.checkLoci && lociText.active
                    Label { id: lociText; name: "textProgressLoci"; kind: "secondary"; size: 39; weight: 800 }
                }
            },
            Item {
                x: card.width - card.mix(81, 66); y: card.mix(90, 66)
                visible: toggle.interactable
                rotation: 180 * card.open
                Icon { anchors.centerIn: parent; icon: "caret-down"; size: 54; color: card.open > 0.5 ? Look.snow : Look.quiet }
            }
        ]

        Stack { name: "containersHolder"; height: implicitHeight - 24; spacing: 0 }
    }
}
