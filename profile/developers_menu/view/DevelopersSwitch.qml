import QtQuick
import Kit

// A row with a switch of the name `toggle`.
SettingsRow {
    id: row
    property alias toggle: control.name
    property bool showsOnly: false

    activeFocusOnTab: false
    Switch { id: control; text: row.text; interactable: !row.showsOnly }
}
