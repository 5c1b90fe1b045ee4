import QtQuick
import Kit

PopupFrame {
    view: "onboarding::LoginPopupView"
    art: "key"

    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 75; weight: 900; text: "Keep your progress" }
    Txt {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        size: 44
        color: Look.quiet
        text: "A guest’s progress is tied to this device. With an account it goes wherever you do."
    }
    Gap {}
    Button { name: "buttonSignInEmail"; icon: "envelope-simple"; text: "Continue with e-mail" }
    ProviderButtons { spacing: 24 }
    Column {
        width: parent.width
        FormPrompt { name: "buttonLogIn"; question: "Been here before?"; text: "Sign in" }
        Link { name: "buttonLater"; width: parent.width; text: "Later" }
        TermsLink {}
    }
}
