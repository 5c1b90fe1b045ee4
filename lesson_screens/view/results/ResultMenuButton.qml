import QtQuick
import Kit

// A link above the main button, or the main button itself when it stands `alone`.
Link {
    id: link
    property bool alone

    width: parent.width
    height: alone ? 168 : Look.touch
    text: "Go to menu"
    size: 54
    color: alone ? Look.actOnSnow : Look.snow

    Raised { z: -1; visible: link.alone; down: link.down; color: Look.snow; edge: Look.snowEdge }
}
