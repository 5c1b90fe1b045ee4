import QtQuick

Item {
    id: spinner
    property color color: Look.actText
    property int size: 78

    width: size
    height: size
    Accessible.role: Accessible.Indicator
    Accessible.name: "Loading"

    Icon {
        icon: "circle-notch"
        size: spinner.size
        color: spinner.color
        NumberAnimation on rotation { from: 0; to: 360; duration: 900; loops: Animation.Infinite; running: spinner.visible }
    }
}
