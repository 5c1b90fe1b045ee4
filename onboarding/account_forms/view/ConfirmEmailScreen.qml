import QtQuick
import Kit

Page {
    view: "onboarding::ConfirmEmailScreenView"

    Body {
        Column {
            y: (buttons.y - height) / 2
            width: parent.width
            spacing: 36
            Halo { art: "mailbox" }
            Gap {}
            Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 90; weight: 900; text: "Confirm your e-mail" }
            Label { name: "textInfo"; width: parent.width; align: Text.AlignHCenter }
            Label {
                name: "textComment"
                width: parent.width
                align: Text.AlignHCenter
                kind: "secondary"
                text: "Follow the link, and this page will close by itself.\nNo mail? Look into your spam folder."
            }
            Label { name: "textError"; active: false; width: parent.width; align: Text.AlignHCenter; size: 42; weight: 800; color: Look.wrongText }
        }
        Column {
            id: buttons
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 12
            Link { name: "buttonLater"; width: parent.width; text: "Later" }
            ButtonWithLoadingState { name: "buttonResendEmail"; size: 48 }
        }
    }
}
