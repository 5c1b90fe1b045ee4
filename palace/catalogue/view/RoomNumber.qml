import QtQuick
import Kit

// A room's or a locus's number, on a disc.
Label {
    id: number
    property color disc: Look.actSoft

    width: 84
    align: Text.AlignHCenter
    size: 42; weight: 900; color: Look.actText

    Rectangle { anchors.centerIn: parent; z: -1; width: 84; height: 84; radius: 42; color: number.disc }
}
