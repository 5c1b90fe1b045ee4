import QtQuick
import Kit

Page {
    view: "onboarding::ForgotPasswordCompleteScreenView"

    Body {
        Column {
            y: (button.y - height) / 2
            width: parent.width
            spacing: 36
            Halo { art: "mailbox" }
            Gap {}
            Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 90; weight: 900; text: "Check your inbox" }
            Txt {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                color: Look.quiet
                text: "If this address has an account, a link to choose a new password is on its way."
            }
        }
        Button { id: button; name: "buttonSignIn"; anchors.bottom: parent.bottom; text: "Back to sign in" }
    }
}
