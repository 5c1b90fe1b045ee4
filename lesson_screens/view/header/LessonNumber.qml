import QtQuick
import Engine as Engine
import Kit

// A lesson's number in its frame.
Engine.Label {
    id: number
    width: 84; height: 84

    Rectangle { anchors.fill: parent; radius: 27; color: Look.at(this).actSoft }
    Txt { anchors.centerIn: parent; text: number.text; size: 45; weight: 900; color: Look.at(this).actText }
}
