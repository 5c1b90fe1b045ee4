import QtQuick
import Kit

ProfileForm {
    view: "profile::ChangeEmailPasswordScreenView"
    title: "E-mail"

    Txt { width: parent.width; kind: "heading"; text: "Is it you?" }
    AddressInstruction { text: "Insert your password to submit changing email to" }
    PasswordField { name: "inputFieldPassword" }
}
