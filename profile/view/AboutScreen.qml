import QtQuick
import Kit

Page {
    view: "profile::AboutScreenView"

    Header { id: header; title: "About" }
    ScrollView {
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom }
        before: 90
        after: Device.safeBottom + Look.margin

        Column {
            width: parent.width
            spacing: 9
            bottomPadding: 36
            Art { anchors.horizontalCenter: parent.horizontalCenter; art: "brain"; size: 330 }
            Txt { anchors.horizontalCenter: parent.horizontalCenter; kind: "title"; text: "Quorvia" }
            Label { name: "textVersion"; anchors.horizontalCenter: parent.horizontalCenter; kind: "secondary" }
        }
        Card {
            width: parent.width
            height: news.height + 2 * Look.margin
            Column {
                id: news
                x: Look.margin; y: Look.margin
                width: parent.width - 2 * Look.margin
                spacing: 18
                Txt { kind: "caps"; size: 36; text: "In this version" }
                RichTextLinkHandler { name: "textAbout"; width: parent.width }
            }
        }
        Button { name: "buttonQuorvia"; kind: "light"; text: "Visit our website" }
        AgreementsLinksComponent {}
    }
}
