import QtQuick
import Kit

// A page of the developers' menu: what stands in it scrolls under the header.
Page {
    default property alias content: scroll.content
    property alias title: header.title

    Header { id: header }
    ScrollView {
        id: scroll
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom; bottomMargin: Device.keyboardHeight }
        before: 36
        after: Device.safeBottom + Look.margin
    }
}
