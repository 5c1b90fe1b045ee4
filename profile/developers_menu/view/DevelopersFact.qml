import QtQuick
import Kit

// A row with a value that code sets, in a label of the name `label`.
SettingsRow {
    property alias label: shown.name

    activeFocusOnTab: false
    Label { id: shown; size: 45; color: Look.quiet }
}
