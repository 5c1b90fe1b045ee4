import QtQuick
import Kit

Panel {
    id: heart
    property bool filled: false
    width: 120
    height: 120

    Icon { icon: "heart"; size: 120; color: Look.line }
    Art { art: "heart"; size: 120; visible: heart.filled }
}
