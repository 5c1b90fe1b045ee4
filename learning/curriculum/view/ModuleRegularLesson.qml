import QtQuick
import Kit

Pressable {
    id: item
    property int number
    property int loci
    property bool complete
    property bool nearest // the one to take next
    property bool locked
    property bool comingSoon
    readonly property bool next: nearest && !comingSoon
    readonly property bool dimmed: locked || comingSoon
    readonly property string kind: next ? "main" : "" // for Enter

    view: "learning::ModuleRegularLessonView"
    width: parent.width
    height: Math.max(138, title.y + title.height + 18)
    radius: 42

    Rectangle { x: -24; width: item.width + 48; height: item.height; radius: item.radius; color: Look.actSoft; visible: item.down || item.next }
    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        width: 102; height: 102; radius: 36
        color: item.complete ? Look.rightSoft : item.next ? Look.act : item.dimmed ? Look.line : Look.actSoft
        Icon {
            anchors.centerIn: parent
            size: 54
            icon: item.complete ? "check-fat" : item.comingSoon ? "binoculars" : item.locked ? "lock-key" : "play"
            color: item.complete ? Look.right : item.next ? Look.snow : item.dimmed ? Look.quiet : Look.actText
        }
    }
    Txt { id: number; x: 138; y: 12; kind: "caps"; size: 36; text: "Lesson " + item.number }
    Bar {
        name: "progressBar"
        active: value > 0 && value < 1
        anchors { left: number.right; leftMargin: 21; verticalCenter: number.verticalCenter }
        width: 210; height: 18
    }
    Txt {
        id: title
        x: number.x; y: 54
        width: reward.x - x - 18
        text: item.text
        size: 51; weight: item.next ? 900 : 700
        color: item.dimmed ? Look.quiet : Look.ink
        maximumLineCount: 2; elide: Text.ElideRight
    }
    Txt {
        id: reward
        x: item.width - width
        anchors.verticalCenter: parent.verticalCenter
        text: item.complete ? "Done" : item.comingSoon ? "Soon" : item.loci > 0 ? "+" + item.loci + " loci" : ""
        size: 39; weight: 800
        color: item.complete || item.dimmed ? Look.quiet : Look.rewardText
    }
}
