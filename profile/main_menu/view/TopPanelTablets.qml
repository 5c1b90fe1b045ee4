import QtQuick
import Kit

Panel {
    anchors.fill: parent

    TopPanel { active: Device.tablet }
}
