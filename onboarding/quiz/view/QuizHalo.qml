import QtQuick
import Kit

// A step's picture on a soft disc. Without a picture it takes no room.
Item {
    width: parent ? parent.width : 0
    height: picture.active ? disc.height : 0

    Rectangle { id: disc; visible: picture.active; x: (parent.width - width) / 2; width: 570; height: 570; radius: 285; color: Look.actSoft }
    Picture { id: picture; name: "picture"; anchors.centerIn: disc; size: 380 }
}
