import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuLessonsScreenView"
    title: "Lessons"

    RowGroup {
        DevelopersSwitch { toggle: "toggleOrderDevMode"; icon: "list-numbers"; text: "Ignore the order" }
    }
    Txt { width: parent.width; leftPadding: 24; rightPadding: 24; kind: "secondary"; text: "Any lesson may start, also one whose turn has not come." }
    RowGroup {
        SettingsRow { name: "buttonResetLessonsData"; icon: "trash"; text: "Delete attempts and answers"; danger: true }
    }
}
