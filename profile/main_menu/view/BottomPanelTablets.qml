import QtQuick
import Kit

Panel {
    anchors.fill: parent

    BottomPanel { active: Device.tablet }
}
