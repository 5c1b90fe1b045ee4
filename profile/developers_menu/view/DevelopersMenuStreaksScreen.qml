import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuStreaksScreenView"
    title: "Streaks"

    Label { name: "textHeader"; width: parent.width; align: Text.AlignHCenter; kind: "heading" }
    StreakTimeline { name: "timelineComponent" }
    DevelopersCard {
        Txt { kind: "caps"; size: 36; text: "The streak’s clock (UTC)" }
        Label { name: "textTimeline"; width: parent.width }
        Row {
            id: shifts
            readonly property real third: (parent.width - 2 * spacing) / 3
            spacing: 24
            topPadding: 15
            Button { name: "buttonAdd1Min"; width: shifts.third; kind: "light"; text: "+1 min" }
            Button { name: "buttonAdd1Hour"; width: shifts.third; kind: "light"; text: "+1 h" }
            Button { name: "buttonAdd24Hours"; width: shifts.third; kind: "light"; text: "+24 h" }
        }
    }
    RowGroup {
        SettingsRow { name: "buttonExtend"; icon: "fire"; text: "Extend" }
        SettingsRow { name: "buttonRepair"; icon: "arrow-counter-clockwise"; text: "Repair" }
        SettingsRow { name: "buttonLose"; icon: "x"; text: "Lose" }
        SettingsRow { name: "buttonReset"; icon: "trash"; text: "Reset"; danger: true }
    }
    RowGroup {
        title: "State"
        DevelopersSwitch { toggle: "toggleIsExtended"; text: "Extended today"; showsOnly: true }
        DevelopersSwitch { toggle: "toggleIsLost"; text: "Lost"; showsOnly: true }
        DevelopersFact { label: "textMaxStreak"; text: "Longest streak" }
        DevelopersFact { label: "textStreaksLost"; text: "Streaks lost" }
        DevelopersFact { label: "textRepairsCount"; text: "Repairs" }
        DevelopersFact { label: "textRepairsOutlays"; text: "Loci spent on repairs" }
    }
    Label { name: "separatorItems"; x: 24; kind: "caps"; size: 36; text: "Entries" }
    Stack { name: "containerItems"; width: parent.width; spacing: 18 }
}
