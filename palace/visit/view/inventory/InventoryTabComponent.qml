import QtQuick
import Kit

// One page of the inventory.
Panel {
    view: "palace::InventoryTabComponent"

    Tiles { name: "slots"; x: 12; width: parent.width - 24; columns: width < 1000 ? 4 : 5; spacing: columns < 5 ? 12 : 24 } // the longest name needs it
}
