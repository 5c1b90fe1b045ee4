import QtQuick
import Kit

ModuleCard {
    id: card
    property bool comingSoon
    property bool filledStar

    view: "learning::ModuleSingleLessonView"
    height: heading.height

    Pressable {
        id: button
        name: "buttonSingleLesson"
        anchors.fill: parent
        text: card.title
        radius: 60

        Card { anchors.fill: parent; color: button.down ? Look.actSoft : Look.card }
        ModuleHeading {
            id: heading
            width: card.width
            title: card.title
            titleEnd: badge.x - 24
            art: "bulb"
            dimmed: !button.interactable
            note: card.comingSoon ? "Coming soon" : card.filledStar ? "Done" : "One lesson"
            noteIcon: dimmed ? "binoculars" : ""
        }
        Rectangle {
            id: badge
            x: card.width - width - Look.margin
            anchors.verticalCenter: parent.verticalCenter
            visible: button.interactable
            width: 102; height: 102; radius: 36
            color: card.filledStar ? Look.rewardSoft : Look.actSoft
            Icon { anchors.centerIn: parent; size: 54; icon: card.filledStar ? "star" : "play"; color: card.filledStar ? Look.reward : Look.actText }
        }
    }
}
