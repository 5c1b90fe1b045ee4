import QtQuick
import Kit

PopupFrame {
    view: "learning::ReviewPanelView"

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 18
        Repeater { model: 5; Icon { icon: "star"; size: 96; color: Look.reward } }
    }
    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 75; weight: 900; text: "Your review" }
    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; kind: "secondary"; text: "This panel stands in for the marketplace." }
    Gap {}
    Button { name: "buttonFinish"; text: "Finish" }
    Link { name: "buttonFail"; width: parent.width; text: "Let it fail"; color: Look.wrongText }
}
