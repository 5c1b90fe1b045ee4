NotEnoughHeartsPopup {
    id: popup
    view: "palace::MemoryPalaceNotEnoughHeartsPopupView"

    PalacePopupBar { name: "popupBar"; parent: popup }
}
