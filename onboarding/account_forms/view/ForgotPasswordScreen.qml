import QtQuick
import Kit

AccountForm {
    view: "onboarding::ForgotPasswordScreenView"
    heading: "Reset your password"
    prompt: FormPrompt { name: "buttonSignUp"; question: "New here?"; text: "Create an account" }

    Txt { width: parent.width; color: Look.quiet; text: "It happens to the best memories. We will send you a link to choose a new one." }
    EmailField {}
    Gap {}
    ButtonWithLoadingState { name: "buttonRecoverPassword"; text: "Send the link" }
}
