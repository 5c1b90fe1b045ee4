import QtQuick
import Kit
import Engine as Engine

// The chip that hides all notes, and a row for each locus.
Stack {
    spacing: 12

    Item {
        width: parent.width
        height: Look.touch

        Txt { anchors.verticalCenter: parent.verticalCenter; kind: "caps"; text: "Loci" }
        Engine.Toggle {
            id: hide
            name: "hideNotes"
            x: parent.width - width
            width: Math.max(Look.touch, face.width + 72); height: Look.touch
            activeFocusOnTab: true
            takesEnter: true
            Accessible.role: Accessible.Button
            Accessible.name: text

            Card { anchors { fill: parent; topMargin: 18; bottomMargin: 18 } radius: height / 2; color: hide.down ? Look.actSoft : Look.card }
            Row {
                id: face
                anchors.centerIn: parent
                spacing: 15
                Icon { anchors.verticalCenter: parent.verticalCenter; icon: hide.on ? "eye" : "eye-slash"; size: 54; color: Look.actText }
                Txt { anchors.verticalCenter: parent.verticalCenter; text: hide.text; size: 42; weight: 800; color: Look.actText }
            }
            FocusRing {}
        }
    }
    Stack { name: "items"; spacing: 24 }
}
