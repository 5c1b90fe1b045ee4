NotificationsRequestPopup {
    view: "palace::MemoryPalaceTransferNotificationsPopupView"
}
