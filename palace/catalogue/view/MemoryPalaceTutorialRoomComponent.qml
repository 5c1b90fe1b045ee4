import QtQuick
import Kit

Panel {
    id: card
    property string textLight
    property string textDark
    readonly property alias complete: progress.complete

    view: "palace::MemoryPalaceTutorialRoomComponent"
    width: parent.width
    height: column.height + 96

    Card { anchors.fill: parent; radius: 66; border { width: 7; color: Look.act } }
    Column {
        id: column
        x: 48; y: 48
        width: parent.width - 96
        spacing: 30

        Row {
            spacing: 42
            RemotePicture { name: "preview"; width: 330; height: 240; radius: 42; marksAbsence: true }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                spacing: 6
                Txt { kind: "caps"; text: "Your first palace"; color: Look.actText }
                Row {
                    spacing: 18
                    RoomNumber { name: "number"; anchors.verticalCenter: parent.verticalCenter }
                    Label { name: "name"; width: column.width - 474; kind: "card"; size: 63 }
                }
                LociCount { name: "loci" }
            }
        }
        Label { width: parent.width; size: 45; rich: true; color: Look.quiet; text: Look.dark && card.textDark ? card.textDark : card.textLight }
        GuidedTourProgressBar { id: progress; name: "progress"; x: -beside } // under the words
        Button { name: "start"; height: 144; kind: card.complete ? "light" : "main" }
    }
}
