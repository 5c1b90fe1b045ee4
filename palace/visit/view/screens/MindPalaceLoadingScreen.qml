import QtQuick
import Kit

Page {
    id: page
    view: "palace::MindPalaceLoadingScreenView"

    Header {}
    Spinner { id: wait; opacity: 0 }
    Column {
        anchors.centerIn: parent
        width: Math.min(page.width - 2 * Look.formMargin, 900)
        spacing: 30
        opacity: wait.due ? 1 : 0

        Art { anchors.horizontalCenter: parent.horizontalCenter; art: "palace"; size: Device.landscape ? 270 : 420 }
        Label { name: "palace"; width: parent.width; align: Text.AlignHCenter; kind: "heading"; lines: 2 }
        Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Look.quiet; text: "Loading" }
        MemoryPalaceLoadingComponent { name: "progress" }
        Link { name: "cancel"; width: parent.width; text: "Cancel" }
    }
}
