import QtQuick
import Kit

PopupFrame {
    id: popup
    view: "palace::InventoryPopupView"
    cardWidth: Math.min(1590, width - 72)

    PalacePopupHeading {
        title: hint.active ? "" : "Inventory"
        Label { id: hint; name: "hint"; x: 12; anchors.verticalCenter: parent.verticalCenter; size: 54; weight: 900; color: Look.actText; text: "Choose the object to place" }
    }
    PagerComponent { id: pages; name: "pages"; property int rows: 2; width: parent.width; height: rows * 312 - 24 + (count > 1 ? Look.touch : 0); arrows: true }

    PalacePopupBar { name: "popupBar"; parent: popup }
}
