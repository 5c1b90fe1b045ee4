import QtQuick
import Kit

Panel {
    id: header
    view: "lesson_screens::LessonHeaderPortraitScreenView"
    anchors.horizontalCenter: parent.horizontalCenter
    y: Device.safeTop
    width: Math.min(parent.width, Look.column)
    height: 222

    // A faint arrow keeps the button's place, so that the title stands still from step to step.
    Icon { anchors.centerIn: back; visible: !back.active; icon: "arrow-left"; size: 66; color: Look.at(this).line }
    IconButton { id: back; name: "back"; x: 18; icon: "arrow-left"; size: 66; color: Look.at(this).quiet; text: "Previous step" }
    // The module's picture, with the lesson's number at its corner.
    RemotePicture { id: picture; name: "picture"; x: 147; anchors.verticalCenter: back.verticalCenter; size: 102; art: "brain"; spinning: false }
    Label {
        id: number
        name: "number"
        x: picture.x + picture.width - width + 12; y: picture.y + picture.height - height + 9
        width: Math.max(54, implicitWidth + 24); height: 54
        align: Text.AlignHCenter
        size: 36; weight: 900; color: Look.at(this).actText
        Rectangle { z: -1; anchors.fill: parent; radius: 27; color: Look.at(this).actSoft; border { width: 4; color: Look.at(this).ground } }
    }
    Item {
        id: titles
        anchors { left: picture.right; leftMargin: 36; right: hearts.left }
        height: Look.touch
        Label { name: "title"; active: Device.tablet; anchors.verticalCenter: parent.verticalCenter; width: titles.width; size: 42; weight: 800; lines: 1 }
        Label { name: "phoneTitle"; active: !Device.tablet; anchors.verticalCenter: parent.verticalCenter; width: titles.width; size: 42; weight: 800; lines: 2 }
    }
    LessonHeartsComponent { id: hearts; name: "hearts"; anchors.right: menu.left }
    IconButton { id: menu; name: "menu"; x: header.width - width - 18; icon: "list"; size: 66; color: Look.at(this).quiet; text: "Lesson menu" }

    Bar {
        id: bar
        name: "progress"
        x: Look.margin; y: 159
        width: steps.x - x - 24
        color: Look.right
    }
    Label {
        id: steps
        name: "steps"
        anchors { right: timer.active ? timer.left : timer.right; rightMargin: timer.active ? 24 : 0; verticalCenter: bar.verticalCenter }
        width: Math.max(180, implicitWidth)
        align: Text.AlignRight
        kind: "secondary"; size: 39; weight: 800
    }
    Panel {
        id: timer
        name: "timer"
        property int secondsLeft: 0
        readonly property string mood: secondsLeft <= 5 ? "wrong" : "act"
        readonly property bool over: secondsLeft < 1
        readonly property color ink: over ? Look.snow : Look.at(this)[mood + "Text"]

        anchors { right: parent.right; rightMargin: Look.margin; verticalCenter: bar.verticalCenter }
        width: over ? digits.x + digits.width + 27 : 222; height: 78

        Rectangle { anchors.fill: parent; radius: 39; color: timer.over ? Look.wrongEdge : Look.at(this)[timer.mood + "Soft"] }
        Icon { x: 21; anchors.verticalCenter: parent.verticalCenter; icon: "timer"; size: 48; color: timer.ink }
        Row {
            id: digits
            x: 81
            anchors.verticalCenter: parent.verticalCenter
            Txt { visible: timer.over; text: "Time’s up"; rightPadding: 18; size: 42; weight: 900; color: timer.ink }
            Label { name: "minutes"; size: 42; weight: 900; color: timer.ink }
            Txt { text: ":"; size: 42; weight: 900; color: timer.ink }
            Label { name: "seconds"; size: 42; weight: 900; color: timer.ink }
        }
    }
}
