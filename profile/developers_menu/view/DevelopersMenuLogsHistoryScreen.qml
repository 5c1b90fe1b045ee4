import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuLogsHistoryScreenView"
    title: "Logs"

    Label { name: "noLogsMessage"; width: parent.width; align: Text.AlignHCenter; kind: "secondary"; text: "There are no logs." }
    Stack {
        name: "content"
        width: parent.width
        spacing: Look.gap

        RowGroup { name: "containerLogButtons"; title: "One for each start (UTC)" }
        RowGroup { SettingsRow { name: "buttonDelete"; icon: "trash"; text: "Delete all logs"; danger: true } }
    }
}
