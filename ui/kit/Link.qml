import QtQuick

// A button that is only its text.
Pressable {
    id: link
    property alias size: shown.size
    property alias align: shown.horizontalAlignment
    property color color: Look.at(this).actText
    property bool loading: false
    property bool spinning: false // the loading has lasted

    implicitWidth: Math.max(Look.touch, shown.implicitWidth)
    implicitHeight: Look.touch
    radius: 24
    onLoadingChanged: spinning = false

    Txt {
        id: shown
        width: link.width
        anchors.verticalCenter: parent.verticalCenter
        horizontalAlignment: Text.AlignHCenter
        text: link.text
        weight: 800
        color: link.interactable ? link.color : Look.at(this).quiet
        opacity: link.down ? 0.6 : 1
        visible: !link.spinning
    }
    Loader {
        anchors.centerIn: parent
        active: link.loading
        sourceComponent: Spinner { color: link.color; onDueChanged: link.spinning = due }
    }
}
