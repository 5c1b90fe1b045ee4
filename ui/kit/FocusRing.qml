import QtQuick

// Shows where the keyboard is, around its parent.
Rectangle {
    anchors.fill: visible ? parent : null // without a size, its corners are not painted in advance
    anchors.margins: -12
    visible: parent.activeFocus
    radius: 66
    color: "transparent"
    border.width: 6
    border.color: Look.at(this).actText
}
