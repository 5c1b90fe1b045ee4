import QtQuick

// One of content/art on a soft disc, in the middle of a column: the picture of a page that tells one thing.
Disc {
    property alias art: picture.art

    anchors.horizontalCenter: parent.horizontalCenter
    width: 510
    color: Look.actSoft

    Art { id: picture; anchors.centerIn: parent; size: 330 }
}
