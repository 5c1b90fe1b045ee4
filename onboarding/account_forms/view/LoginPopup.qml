import QtQuick
import Kit

PopupFrame {
    view: "onboarding::LoginPopupView"
    art: "key"
    cardWidth: 1017 // for the providers' long names

    PopupTitle { text: "Keep your progress" }
    PopupText { text: "A guest’s progress is tied to this device. With an account it goes wherever you do." }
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
