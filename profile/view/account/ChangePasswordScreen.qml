import QtQuick
import Kit

ProfileForm {
    view: "profile::ChangePasswordScreenView"
    title: "Password"
    action: "Send the link"

    Art { art: "key" }
    Txt { width: parent.width; kind: "heading"; text: "Choose a new password" }
    AddressInstruction { text: "You will be sent a link with instructions on" }
}
