import QtQuick
import Kit

// The switch over all notes, and a row for each locus.
Stack {
    spacing: 12

    Item {
        width: parent.width
        height: Look.touch

        Txt { anchors.verticalCenter: parent.verticalCenter; kind: "caps"; text: "Loci" }
        Row {
            x: parent.width - width
            spacing: 18
            Icon { anchors.verticalCenter: parent.verticalCenter; icon: hide.on ? "eye-slash" : "eye"; size: 57; color: Look.quiet }
            Txt { anchors.verticalCenter: parent.verticalCenter; kind: "secondary"; text: hide.text }
            Switch { id: hide; name: "hideNotes" }
        }
    }
    Stack { name: "items"; spacing: 24 }
}
