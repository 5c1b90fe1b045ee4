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

    // On a ground of the ring's own colour this is what is seen.
    Rectangle {
        anchors { fill: parent.visible ? parent : null; margins: -4 }
        radius: parent.radius + 4
        color: "transparent"
        border { width: 4; color: Look.snow }
    }
}
