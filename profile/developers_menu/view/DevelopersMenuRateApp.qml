import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuRateAppScreenView"
    title: "Rate app"

    DevelopersCard {
        Label { name: "labelRatedAt"; width: parent.width }
        Label { name: "labelRewardedAt"; width: parent.width }
        Label { name: "labelReward"; width: parent.width }
    }
    RowGroup {
        SettingsRow { name: "buttonTrigger"; icon: "star"; text: "Ask for the store’s review" }
        SettingsRow { name: "buttonTriggerPopup"; icon: "star"; text: "Open our popup" }
        SettingsRow { name: "buttonReset"; icon: "arrow-counter-clockwise"; text: "Reset"; danger: true }
    }
}
