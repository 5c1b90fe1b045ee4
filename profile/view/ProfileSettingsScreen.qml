import QtQuick
import Kit

Page {
    view: "profile::ProfileSettingsScreenView"

    Header { id: header; title: "Settings" }
    ScrollView {
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom }
        before: 36
        after: Device.safeBottom + Look.margin

        RowGroup {
            title: "Account"
            SettingsRow { name: "buttonChangeName"; icon: "user"; text: "Name" }
            SettingsRow { name: "buttonChangeEmail"; icon: "envelope-simple"; text: "E-mail" }
            SettingsRow { name: "buttonChangePassword"; icon: "lock-key"; text: "Password" }
        }
        RowGroup {
            title: "Look"
            SettingsRow { name: "buttonTheme"; icon: "moon"; text: "Theme"; arrow: "" }
        }
        RowGroup {
            title: "More"
            SettingsRow { name: "buttonSupport"; icon: "lifebuoy"; text: "Support" }
            SettingsRow { name: "buttonAbout"; icon: "info"; text: "About" }
            SettingsRow { name: "buttonTermsOfService"; icon: "file-text"; text: "Terms of Use" }
            SettingsRow { name: "buttonPrivacyPolicy"; icon: "shield-check"; text: "Privacy Policy" }
            SettingsRow { name: "buttonDevelopersMenu"; icon: "code"; text: "Developers’ menu" }
        }
        RowGroup {
            SettingsRow { name: "buttonLogOut"; icon: "sign-out"; text: "Log out"; danger: true }
            SettingsRow { name: "buttonDeleteAccount"; icon: "trash"; text: "Delete account"; danger: true }
        }
        Label { name: "labelVersion"; width: parent.width; align: Text.AlignHCenter; kind: "secondary" }
    }
}
