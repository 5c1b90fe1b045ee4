import QtQuick

// The hearts of a lesson's header.
Pressable {
    id: hearts
    property real fill: 1 // of the heart, from below
    property bool selected: false

    view: "ui::LessonHeartsComponent"
    implicitWidth: Math.max(Look.touch, row.width + 48)
    implicitHeight: Look.touch
    Accessible.name: text + (text === "1" ? " heart" : " hearts")

    Rectangle { anchors.centerIn: parent; visible: hearts.selected; width: hearts.width; height: 96; radius: 48; color: Look.at(this).wrongSoft }
    Row {
        id: row
        anchors.centerIn: parent
        spacing: 12
        scale: hearts.down ? 0.95 : 1

        Item {
            width: 66; height: 66
            anchors.verticalCenter: parent.verticalCenter
            Icon { visible: hearts.fill < 1; icon: "heart"; size: 66; color: Look.wrong; opacity: 0.3 }
            Item {
                anchors.bottom: parent.bottom
                width: 66; height: 66 * hearts.fill
                clip: true
                Icon { anchors.bottom: parent.bottom; icon: "heart"; size: 66; color: Look.wrong }
            }
        }
        Txt { text: hearts.text; size: 54; weight: 900; color: Look.at(this).wrongText }
    }
}
