import QtQuick
import Kit

Panel {
    view: "profile::TopPanelView"
    width: parent.width
    height: Look.topPanel

    Rectangle { anchors.fill: parent; color: Look.ground }
    MouseArea { anchors.fill: parent }
    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        y: Device.safeTop
        width: Math.min(parent.width, Look.column) - 2 * Look.margin

        Row {
            spacing: 24

            TopPanelCounter {
                name: "streakCounter"
                meaning: "day streak"
                icon: "fire"
                tint: state === "extended" ? Look.reward : state === "notExtended" ? Qt.tint(Look.quiet, Qt.alpha(Look.reward, 0.4)) : Look.quiet
                warning: state === "notExtended"
                states: [State { name: "neutral" }, State { name: "notExtended" }, State { name: "extended" }]
            }
            TopPanelCounter { name: "lociCounter"; meaning: text === "1" ? "locus" : "loci"; icon: "coin"; tint: Look.rewardEdge }
        }
        TopPanelCounter { name: "heartsCounter"; anchors.right: parent.right; meaning: text === "1" ? "heart" : "hearts"; icon: "heart"; tint: Look.wrong }
    }
}
