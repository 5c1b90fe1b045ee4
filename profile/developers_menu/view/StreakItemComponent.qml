import QtQuick
import Kit

Panel {
    view: "profile::StreakItemComponent"
    width: parent.width
    height: 132

    Card { anchors.fill: parent; radius: 42 }
    Label { name: "textDay"; x: 12; width: 108; anchors.verticalCenter: parent.verticalCenter; align: Text.AlignHCenter; kind: "card" }
    Panel {
        id: image
        name: "image"
        x: 126; width: 60; height: 60
        anchors.verticalCenter: parent.verticalCenter
        Icon { size: 60; color: Look.actText; icon: ({ lesson: "graduation-cap", recreate: "castle-turret" })[image.state] ?? "arrow-counter-clockwise" }
    }
    Label { name: "textLabel"; x: 216; anchors.verticalCenter: parent.verticalCenter; kind: "secondary"; size: 39 }
    Row {
        anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
        spacing: 18
        Label { name: "textRepairsCount"; color: Look.quiet }
        Label { name: "textReward"; color: Look.actText }
    }
}
