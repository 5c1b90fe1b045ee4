import QtQuick
import Kit

// Everything stands in the middle, clear of the HUD's top and bottom panels.
Page {
    view: "ui::StandInScreenView"

    Column {
        anchors.centerIn: parent
        width: Look.column - 4 * Look.formMargin
        spacing: 24

        Art { art: "construction"; anchors.horizontalCenter: parent.horizontalCenter }
        Label { name: "title"; width: parent.width; align: Text.AlignHCenter; kind: "heading" }
        Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Look.quiet; text: "This page is not built yet.\nCome back soon!" }
        Gap {}
        Button { name: "back"; kind: "light"; icon: "arrow-left"; text: "Back" }
    }
}
