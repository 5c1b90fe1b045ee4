import QtQuick
import Kit

Panel {
    id: card
    property bool available: true
    property int palaceId
    property int rooms
    readonly property color tint: [Look.orchid, Look.reward, Look.sky][Math.abs(palaceId) % 3]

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
        Rectangle {
            x: 4; y: 4
            width: parent.width - 8; height: 402; radius: 62
            opacity: card.available ? 1 : 0.4
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.darker(card.tint, 1.12) }
                GradientStop { position: 1; color: Qt.tint(card.tint, Look.shine) }
            }
            RemotePicture { name: "icon"; anchors.centerIn: parent; size: 330; marksAbsence: true }
        }
        Icon { x: parent.width - 126; y: 48; visible: !card.available; icon: "lock-key"; color: Look.quiet }
        TagComponent { name: "developer"; x: 42; y: 42; text: "Developers" }
        Column {
            id: words
            x: 54; y: 441
            width: parent.width - 108 - (card.available ? explore.width + 42 : 0)
            spacing: 6

            Label { id: title; name: "name"; width: parent.width; kind: "card"; size: 63 }
            LociCount { name: "loci"; word: `loci · ${card.rooms} ${card.rooms === 1 ? "room" : "rooms"}` }
            Gap { height: 24 }
            TagComponent { name: "comingSoon"; text: "Coming soon" }
            Bar { name: "progress"; width: parent.width; height: card.available ? 30 : 0; color: Look.reward }
        }
    }
    Button { id: explore; name: "explore"; x: parent.width - width - 48; y: parent.height - height - 45; width: 354; height: 144 }
    Button { name: "exploreDev"; x: explore.x; y: 228; width: 354; height: 144; kind: "snow" }
}
