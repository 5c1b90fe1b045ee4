import QtQuick
import Kit

PopupFrame {
    view: "learning::ReviewPanelView"

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 18
        Repeater { model: 5; Icon { icon: "star"; size: 96; color: Look.reward } }
    }
    PopupTitle { text: "Your review" }
    PopupText { text: "This panel stands in for the marketplace." }
    Gap {}
    Button { name: "buttonFinish"; text: "Finish" }
    Link { name: "buttonFail"; width: parent.width; text: "Let it fail"; color: Look.wrongText }
}
