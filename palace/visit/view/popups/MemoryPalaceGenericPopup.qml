GenericPopup {
    id: popup
    view: "palace::MemoryPalaceGenericPopupView"

    PalacePopupBar { name: "popupBar"; parent: popup }
}
