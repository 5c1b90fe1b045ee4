import QtQuick

Item {
    id: spinner
    property color color: Look.actText
    property int size: 78

    width: size
    height: size
    Accessible.role: Accessible.Indicator
    Accessible.name: "Loading"

    Icon { id: notch; icon: "circle-notch"; size: spinner.size; color: spinner.color }
    LoadingAnimation { image: notch }
}
