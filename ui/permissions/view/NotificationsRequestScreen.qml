import QtQuick
import Kit

PermissionPage {
    view: "ui::NotificationsRequestScreenView"
    art: "bell"
    title: "A nudge at the right moment"
    text: "Memories last when you come back just as they begin to fade. We can tell you when that is."
    reasons: ReminderReasons { spacing: 30 }

    Link { name: "later"; width: parent.width; text: "Later" }
    Button { name: "allow"; text: "Allow notifications" }
}
