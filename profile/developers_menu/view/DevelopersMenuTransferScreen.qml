import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuTransferScreenView"
    title: "Re-recall"

    RowGroup {
        DevelopersSwitch { toggle: "toggleDevMode"; icon: "code"; text: "Developer mode" }
    }
    Txt { width: parent.width; leftPadding: 24; rightPadding: 24; kind: "secondary"; text: "Choosing a room counts as recalling it, without a visit." }
    RowGroup {
        SettingsRow { name: "buttonDeleteAll"; icon: "trash"; text: "Delete all re-recalls"; danger: true }
    }
}
