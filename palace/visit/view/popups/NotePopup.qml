import QtQuick
import Kit

PopupFrame {
    id: popup
    view: "palace::NotePopupView"
    cardWidth: Math.min(1290, width - 72)

    PalacePopupHeading { title: "Your note" }
    LociComponent {}

    PalacePopupBar { name: "popupBar"; parent: popup }
}
