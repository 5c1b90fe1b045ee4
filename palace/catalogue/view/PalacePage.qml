import QtQuick
import Kit

// A list between the main menu's panels. With a `backText` it has the button "back" above it.
Page {
    id: page
    default property alias content: list.content
    property string backText

    data: [
        Item {
            id: top
            x: (page.width - width) / 2; y: Look.topPanel
            width: Math.min(page.width, Look.column)
            height: page.backText ? Look.touch : 0
            visible: page.backText

            Pressable {
                id: back
                name: "back"
                x: 24
                width: way.width + 60; height: Look.touch
                text: "Back"
                opacity: back.down ? 0.6 : 1
                Row {
                    id: way
                    x: 24
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: 18
                    Icon { anchors.verticalCenter: parent.verticalCenter; icon: "arrow-left"; size: 60; color: Look.actText }
                    Txt { text: page.backText; weight: 800; color: Look.actText }
                }
            }
        },
        ScrollView {
            id: list
            name: "list"
            anchors { left: page.left; right: page.right; top: top.bottom; bottom: page.bottom }
            anchors.bottomMargin: Math.max(Look.bottomPanel, Device.keyboardHeight)
            before: 12
            spacing: 30
        },
        Panel {
            name: "loading"
            anchors.centerIn: page
            Spinner { anchors.centerIn: parent }
        }
    ]
}
