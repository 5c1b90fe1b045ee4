import QtQuick
import Kit

Panel {
    id: card
    property bool available: true
    property int rooms
    readonly property bool leads: Boolean(parent?.leads) && parent.children[0] === card // nothing above it comes first

    name: "palaceCard"
    view: "palace::MemoryPalaceComponent"
    width: parent.width
    height: words.y + words.height + 54

    Pressable {
        id: details
        name: "details"
        anchors.fill: parent
        radius: 66
        text: title.text

        Card { anchors.fill: parent; radius: 66; border.color: details.down ? Look.act : Look.line }
        RemotePicture {
            name: "icon"
            x: 24; y: 24
            width: parent.width - 48; height: 450; radius: 48
            opacity: card.available ? 1 : 0.4
            marksAbsence: true
        }
        Icon { x: parent.width - 126; y: 54; visible: !card.available; icon: "lock-key"; color: Look.quiet }
        TagComponent { name: "developer"; x: 54; y: 54; text: "Developers" }
        Column {
            id: words
            x: 54; y: 510
            width: parent.width - 108 - (card.available ? explore.width + 42 : 0)
            spacing: 6

            Label { id: title; name: "name"; width: parent.width; kind: "card"; size: 63 }
            LociCount { name: "loci"; word: `loci · ${card.rooms} ${card.rooms === 1 ? "room" : "rooms"}` }
            Gap { height: 24 }
            TagComponent { name: "comingSoon"; text: "Coming soon" }
            Bar { name: "progress"; width: parent.width; height: card.available ? 30 : 0; color: Look.reward }
        }
    }
    Button { id: explore; name: "explore"; x: parent.width - width - 48; y: parent.height - height - 45; width: 354; height: 144; kind: card.leads ? "main" : "light" }
    Button { name: "exploreDev"; x: explore.x; y: 228; width: 354; height: 144; kind: "snow" }
}
