import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuDeepLinksScreenView"
    title: "Deep links"

    DevelopersCard {
        Label { name: "textAppEnterLinkTitle"; width: parent.width }
        Label { name: "textAppEnterLink"; width: parent.width; weight: 900 }
    }
    InputFieldWithError { name: "inputLink"; title: "quorvia://"; placeholder: "lesson/7"; inputMethodHints: Qt.ImhUrlCharactersOnly }
    Button { name: "buttonActivate"; text: "Activate" }
    DevelopersCard {
        Txt { kind: "caps"; size: 36; text: "Activated since the start" }
        Stack { name: "containerItems"; width: parent.width; spacing: 15 }
    }
}
