import QtQuick
import Kit

// While the palace is made nothing moves, so all is there at once; and nothing is left that a turning window would cut off.
Page {
    id: page
    view: "palace::MindPalaceLoadingScreenView"

    Item {
        anchors.fill: parent
        visible: page.state !== "made"

        Header {}
        Column {
            anchors.centerIn: parent
            width: Math.min(page.width - 2 * Look.formMargin, 900)
            spacing: 30

            Art { anchors.horizontalCenter: parent.horizontalCenter; art: "palace"; size: Device.landscape ? 270 : 420 }
            Label { name: "palace"; width: parent.width; align: Text.AlignHCenter; kind: "heading"; lines: 2 }
            Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Look.quiet; text: "Loading" }
            MemoryPalaceLoadingComponent { name: "progress" }
            Link { name: "cancel"; width: parent.width; text: "Cancel" }
        }
    }
}
