import QtQuick
import Kit

ChoiceTile {
    height: 432

    Picture { name: "image"; anchors.centerIn: parent; size: 294 }
}
