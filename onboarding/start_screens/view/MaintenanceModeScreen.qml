import QtQuick
import Kit

NoticePage {
    view: "onboarding::MaintenanceModeScreenView"
    art: "construction"
    title: "We’ll be\nright back"

    Label { name: "textMessage"; width: parent.width; color: Look.quiet; lines: 9 }
    Row {
        spacing: 24
        Spinner { size: 54; anchors.verticalCenter: parent.verticalCenter }
        Txt { kind: "secondary"; color: Look.actText; text: "The app opens as soon as we are done" }
    }
    Gap { height: 30 }
    Button { name: "buttonEmail"; kind: "light"; icon: "envelope-simple" }
}
