import QtQuick
import Kit

Stack {
    spacing: 36

    ButtonWithLoadingState { name: "buttonSignInApple"; kind: "light"; icon: "apple-logo"; text: "Continue with Apple" }
    ButtonWithLoadingState { name: "buttonSignInGoogle"; kind: "light"; icon: "google-logo"; text: "Continue with Google" }
    ButtonWithLoadingState { name: "buttonSignInFacebook"; kind: "light"; icon: "facebook-logo"; text: "Continue with Facebook" }
}
