import QtQuick
import Kit

PopupFrame {
    id: popup
    readonly property real above: Device.landscape ? 45 : Device.safeTop + 180 // free above the card; upright, that is the bar's place

    view: "palace::NotePopupView"
    cardWidth: Math.min(Look.column + 132, width - 72)

    PalacePopupHeading { title: "Your note" }
    ScrollView {
        width: parent.width
        height: Math.min(locus.height, popup.height - Device.keyboardHeight - 2 * popup.above - 240)
        margin: 0; after: 0
        interactive: extent > 0

        LociComponent { id: locus }
    }

    PalacePopupBar { name: "popupBar"; parent: popup }
}
