import QtQuick
import Kit

PermissionPage {
    view: "ui::AppDataTrackingView"
    art: "bulb"
    title: "Help others find Quorvia"
    text: "Your phone will ask whether we may learn how you came to us. Your lessons are the same whatever you answer."

    ButtonWithLoadingState { name: "continue"; text: "Continue" }
}
