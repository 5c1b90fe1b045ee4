import QtQuick
import Kit

AccountForm {
    view: "onboarding::SignInScreenView"
    heading: "Welcome back"
    prompt: FormPrompt { name: "buttonSignUp"; question: "New here?"; text: "Create an account" }

    EmailField {}
    Column {
        width: parent.width
        spacing: 6
        PasswordField {}
        Link { name: "buttonForgotPassword"; size: 45; text: "Forgot your password?" }
    }
    ButtonWithLoadingState { name: "buttonLogIn"; text: "Sign in" }
}
