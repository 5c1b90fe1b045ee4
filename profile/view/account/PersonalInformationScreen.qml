import QtQuick
import Kit

ProfileForm {
    view: "profile::PersonalInformationScreenView"
    title: "Name"
    typing: field.selected && !field.blank

    Label { width: parent.width; kind: "heading"; text: "What should we call you?" }
    InputFieldWithError { id: field; name: "inputFieldName"; title: "Name" }
}
