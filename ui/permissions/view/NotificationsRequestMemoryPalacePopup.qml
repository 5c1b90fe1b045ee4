import QtQuick
import Kit

PopupFrame {
    view: "ui::NotificationsRequestPalacesPopupView"

    Picture { name: "icon"; anchors.horizontalCenter: parent.horizontalCenter; art: "bell" }
    PopupTitle { text: "Shall we remind you?" }
    PopupText { name: "message"; text: "Only when it helps:" }
    ReminderReasons {}
    Gap {}
    Button { name: "allow"; text: "Allow notifications" }
    Link { name: "later"; width: parent.width; text: "Later" }
}
