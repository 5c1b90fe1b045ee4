import QtQuick
import Kit

PopupFrame {
    view: "ui::NotificationsRequestPopupView"
    art: Device.landscape ? "" : "bell"

    PopupTitle { text: "Shall we remind you?" }
    ReminderReasons {}
    Gap {}
    Button { name: "allow"; text: "Allow notifications" }
    Link { name: "later"; width: parent.width; text: "Later" }
}
