import QtQuick
import Kit

// A `text` that ends in an address. That has a label of its own, so it is never read as markup.
Stack {
    property alias text: instruction.text

    spacing: 0

    Label { id: instruction; width: parent.width; balanced: true; color: Look.quiet }
    Label { name: "textEmail"; width: parent.width; weight: 800; color: Look.actText }
}
