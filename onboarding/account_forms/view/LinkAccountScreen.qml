import QtQuick
import Kit

AccountForm {
    view: "onboarding::LinkAccountScreenView"
    heading: "Keep your progress"

    EmailField {}
    PasswordField { placeholder: "At least 6 characters" }
    Gap {}
    ButtonWithLoadingState { name: "buttonLinkToEmail"; text: "Save to this account" }
}
