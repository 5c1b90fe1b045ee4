import QtQuick
import Kit

Page {
    // What the rows need.
    readonly property int heightTitle: 126
    readonly property int heightExplainer: 300
    readonly property int heightHeader: 48
    readonly property int heightTransfer: 711

    view: "palace::TransferScreenView"

    RecyclingList {
        name: "list"
        anchors { fill: parent; topMargin: Look.topPanel; bottomMargin: Look.bottomPanel }
        before: 12
        spacing: 33
    }
}
