import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuNotificationsScreenView"
    title: "Notifications"

    DevelopersCard {
        Label { name: "labelAuthorizationStatus"; width: parent.width }
        Label { name: "labelAuthorizationStatusNote"; width: parent.width; kind: "secondary"; text: "Before Android 13 the system does not ask: notifications are allowed from the start." }
    }
    Button { name: "buttonRequestAuthorization"; text: "Request authorization" }
    DevelopersCopyField { name: "fieldNotificationsToken"; button: "buttonCopyNotificationsToken"; title: "Notifications token"; placeholder: "Unknown" }
    DevelopersCopyField { name: "fieldDeviceToken"; button: "buttonCopyDeviceToken"; title: "Device token"; placeholder: "Unknown" }
}
