RoomUnlockPopup {
    id: popup
    PalacePopupBar { parent: popup; showsBalance: true }
}
