import QtQuick
import Kit

PopupFrame {
    id: panel
    property string provider: "Google"

    view: "accounts::ProviderPanelView"

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 24
        Icon { icon: panel.provider.toLowerCase() + "-logo"; size: 90; color: Look.actText; anchors.verticalCenter: parent.verticalCenter }
        Txt { size: 69; weight: 900; text: panel.provider }
    }
    PopupText { text: `This panel stands in for ${panel.provider}.\nSay who you want to be.` }
    Field { name: "inputName"; title: "Name"; characterLimit: 100 }
    Field { name: "inputEmail"; title: "E-mail"; inputMethodHints: Qt.ImhEmailCharactersOnly | Qt.ImhNoAutoUppercase }
    Gap {}
    Button { name: "buttonAccept"; text: "Continue" }
    Row {
        width: parent.width
        Link { name: "buttonFail"; width: parent.width / 2; text: "Let it fail"; color: Look.wrongText }
        Link { name: "buttonCancel"; width: parent.width / 2; text: "Cancel" }
    }
}
