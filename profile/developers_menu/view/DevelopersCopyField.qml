import QtQuick
import Kit

// A value to look at, with a button of the name `button` that copies it.
Field {
    id: field
    property alias button: copy.name

    interactable: false
    reserved: 168
    IconButton { id: copy; anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter } icon: "copy"; text: "Copy " + field.title }
}
