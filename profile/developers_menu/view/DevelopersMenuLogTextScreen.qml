import QtQuick
import Kit

Page {
    view: "profile::DevelopersMenuLogTextScreenView"

    Header {
        id: bar
        Label { name: "header"; anchors.centerIn: parent; kind: "card" }
        IconButton { name: "buttonCopyLog"; anchors { right: parent.right; rightMargin: 24 } icon: "copy"; text: "Copy" }
    }
    RecyclingList {
        name: "text"
        anchors { left: parent.left; right: parent.right; top: bar.bottom; bottom: parent.bottom }
        spacing: 0
        before: 24
        after: Device.safeBottom + Look.margin
    }
}
