import QtQuick
import Kit

PopupFrame {
    id: popup
    view: "palace::InventoryPopupView"
    cardWidth: Math.min(1500, width - 72)

    PalacePopupHeading {
        title: hint.active ? "" : "Inventory"
        Label { id: hint; name: "hint"; x: 12; anchors.verticalCenter: parent.verticalCenter; size: 54; weight: 900; color: Look.actText; text: "Choose the object to place" }
    }
    Panel {
        name: "inventorySystem"
        property int count: 0 // of items
        readonly property int rows: Math.ceil(Math.min(count, 10) / (width < 1000 ? 4 : 5)) // names need their room
        view: "palace::InventorySystemComponent"
        width: parent.width; height: Math.max(1, rows) * 312 - 24 + (pages.count > 1 ? Look.touch + 24 : 0)

        PagerComponent { id: pages; name: "pages"; anchors.fill: parent; arrows: true; inset: 12 }
    }

    PalacePopupBar { name: "popupBar"; parent: popup }
}
