import QtQuick
import Kit

// The first line of a popup that lies on its side: a title, and the button "close".
Item {
    property alias title: title.text

    width: parent ? parent.width : 0
    height: 84

    Txt { id: title; x: 12; anchors.verticalCenter: parent.verticalCenter; size: 69; weight: 900 }
    IconButton { name: "close"; x: parent.width - width + 18; anchors.verticalCenter: parent.verticalCenter; icon: "x"; size: 60; color: Look.quiet; text: "Close" }
}
