import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuConsumablesScreenView"
    title: "Hearts and loci"

    RowGroup {
        title: "Hearts"
        SettingsRow { name: "buttonHeartsDeductOne"; icon: "minus"; text: "Take one" }
        SettingsRow { name: "buttonHeartsDeductAll"; icon: "x"; text: "Take all" }
        SettingsRow { name: "buttonHeartsRestoreAll"; icon: "heart"; text: "Refill" }
    }
    RowGroup {
        title: "Loci"
        SettingsRow { name: "buttonLociAdd10"; icon: "plus"; text: "Add 10" }
        SettingsRow { name: "buttonLociDeductAll"; icon: "x"; text: "Take all" }
        SettingsRow { name: "buttonLociSpentReset"; icon: "arrow-counter-clockwise"; text: "Reset the spent ones" }
    }
}
