import QtQuick
import Kit

AccountForm {
    view: "onboarding::SignUpScreenView"
    heading: "Create your account"
    prompt: FormPrompt { name: "buttonSignIn"; question: "Been here before?"; text: "Sign in" }

    EmailField {}
    PasswordField { placeholder: "At least 6 characters" }
    Gap {}
    ButtonWithLoadingState { name: "buttonSignUp"; text: "Sign up" }
}
