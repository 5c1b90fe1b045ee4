import QtQuick
import Kit

Page {
    ScreenKeyboardOffsetComponent {
        Body {
            NoteKeyboardOffsetComponent { y: 150; width: parent.width; NoteInputField { name: "noted selected" } }
        }
    }
    SafeArea {
        bottomSide.apply: true
        Card { anchors.bottom: parent.bottom; width: parent.width; height: 180; Txt { anchors.centerIn: parent; text: "Clear of the safe area" } }
    }
}
