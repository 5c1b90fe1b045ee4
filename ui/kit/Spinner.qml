import QtQuick

// It shows once it has been wanted for a while: a short wait passes without a flash. It never comes while its page slides.
Item {
    id: spinner
    property color color: Look.at(this).actText
    property int size: 78
    property int patience: 300 // how long a wait goes without it
    property real waited
    readonly property Item page: {
        let above = parent
        while (above && above.sliding === undefined) above = above.parent
        return above
    }
    readonly property bool due: waited === 1

    width: size
    height: size
    Accessible.role: Accessible.Indicator
    Accessible.name: "Loading"
    onVisibleChanged: waited = 0

    NumberAnimation on waited { from: 0; to: 1; duration: spinner.patience; running: spinner.visible && !spinner.page?.sliding }
    Icon { id: notch; visible: spinner.due; icon: spinner.due ? "circle-notch" : ""; size: spinner.size; color: spinner.color }
    LoadingAnimation { image: notch }
}
