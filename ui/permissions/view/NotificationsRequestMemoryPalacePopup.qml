import QtQuick
import Kit

PopupFrame {
    view: "ui::NotificationsRequestPalacesPopupView"

    Picture { name: "icon"; anchors.horizontalCenter: parent.horizontalCenter; art: "bell" }
    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 75; weight: 900; text: "Shall we remind you?" }
    Label { name: "message"; width: parent.width; align: Text.AlignHCenter; color: Look.quiet; text: "Only when it helps:" }
    ReminderReasons {}
    Gap {}
    Button { name: "allow"; text: "Allow notifications" }
    Link { name: "later"; width: parent.width; text: "Later" }
}
