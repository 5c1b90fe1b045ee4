import QtQuick
import Kit

// A form of the settings: what stands in it scrolls between the header and the main button.
Page {
    id: page
    default property alias content: scroll.content
    property alias title: header.title
    property alias action: main.text
    property alias cancels: cancel.active
    property bool typing // the button is switched when the edit ends, and looks usable until then

    isForm: true

    Header { id: header }
    ScrollView {
        id: scroll
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: buttons.top; bottomMargin: 24 }
        margin: Look.formMargin
        before: 48
    }
    Column {
        id: buttons
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        anchors.bottomMargin: Device.keyboardHeight > 0 ? Device.keyboardHeight + 36 : Device.safeBottom + 90
        width: Math.min(page.width, Look.column) - 2 * Look.formMargin
        spacing: 12

        Link { id: cancel; name: "buttonCancel"; width: parent.width; text: "Cancel" }
        ButtonWithLoadingState {
            id: main
            name: "buttonSave"
            text: "Save"
            dimmed: !interactable && !loading && !page.typing

            // A touch on the button ends the typing first, so that the same touch can save it.
            MouseArea {
                anchors.fill: parent
                onPressed: mouse => {
                    page.forceActiveFocus()
                    mouse.accepted = false
                }
            }
        }
    }
    RequestOverlay {}
}
