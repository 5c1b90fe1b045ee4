import QtQuick
import Kit

ProfileForm {
    view: "profile::ChangeEmailEmailScreenView"
    title: "E-mail"
    action: "Continue"
    typing: field.selected && !field.blank

    Txt { width: parent.width; kind: "heading"; text: "Your new address" }
    Txt { width: parent.width; color: Look.quiet; text: "From then on you sign in with this one." }
    EmailField { id: field; name: "inputFieldEmail" }
}
