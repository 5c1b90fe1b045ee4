import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuFirebaseScreenView"
    title: "Cloud"

    DevelopersCopyField { name: "fieldFID"; button: "buttonCopyFID"; title: "User ID" }
    DevelopersCopyField { name: "fieldAccessToken"; button: "buttonCopyAccessToken"; title: "Access token"; masked: true }
}
