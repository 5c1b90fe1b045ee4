import QtQuick
import Engine as Engine
import Kit

Engine.Progress {
    id: countdown
    property int size: 660
    readonly property int digits: size / 4.4

    view: "lesson_screens::CountdownComponent"
    width: size; height: size

    Disc { anchors { fill: parent; margins: 1 } color: Look.card; line: ring.thickness; lineColor: Look.line }
    Engine.Ring { id: ring; anchors.fill: parent; share: countdown.value; thickness: countdown.size / 16; color: Look.act }
    Txt { id: colon; anchors.centerIn: parent; text: ":"; size: countdown.digits; weight: 900 }
    Label { name: "minutes"; x: colon.x - width; y: colon.y; text: "00"; size: countdown.digits; weight: 900 }
    Label { name: "seconds"; x: colon.x + colon.width; y: colon.y; text: "00"; size: countdown.digits; weight: 900 }
}
