import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuConfigScreenView"
    title: "Configuration"

    DevelopersCard {
        Txt { kind: "caps"; size: 36; text: "Name" }
        Label { name: "textNote"; width: parent.width }
        Txt { kind: "caps"; size: 36; topPadding: 24; text: "Version" }
        Label { name: "textVersion"; width: parent.width }
        Txt { kind: "caps"; size: 36; topPadding: 24; text: "Author" }
        Label { name: "textAuthor"; width: parent.width }
        Txt { kind: "caps"; size: 36; topPadding: 24; text: "Created (UTC)" }
        Label { name: "textCreationDate"; width: parent.width }
    }
    RowGroup {
        SettingsRow { name: "buttonCopy"; icon: "copy"; text: "Copy as JSON" }
    }
}
