import QtQuick
import Kit

// A step's picture on a soft disc. Without a picture it takes no room.
Item {
    width: parent ? parent.width : 0
    height: picture.active ? disc.height : 0

    Halo { id: disc; visible: picture.active }
    Picture { id: picture; name: "picture"; anchors.centerIn: disc; size: 330 }
}
