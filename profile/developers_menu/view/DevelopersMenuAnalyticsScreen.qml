import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuAnalyticsScreenView"
    title: "Analytics"

    DevelopersCopyField { name: "fieldCID"; button: "buttonCopyCID"; title: "Customer ID" }
    DevelopersCopyField { name: "fieldAID"; button: "buttonCopyAID"; title: "AppsFlyer ID" }
    DevelopersCopyField { name: "fieldAttributionID"; button: "buttonCopyAttributionID"; title: "Facebook attribution ID" }
    RowGroup {
        SettingsRow { name: "buttonResetCID"; icon: "trash"; text: "Forget the customer ID"; danger: true }
    }
}
