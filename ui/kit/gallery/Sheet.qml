import QtQuick
import Kit

// A page of the gallery.
Page {
    default property alias content: list.content
    property alias title: header.title

    Header { id: header }
    ScrollView { id: list; anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom } before: 24; spacing: 36 }
}
