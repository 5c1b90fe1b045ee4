import QtQuick
import Kit

ChoiceTile {
    height: 432

    RemotePicture { name: "image"; anchors.centerIn: parent; size: 294 }
}
