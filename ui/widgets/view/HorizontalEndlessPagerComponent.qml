import QtQuick
import Kit

// Pages in a ring, with their dots. It is as high as its highest page.
TouchArea {
    id: pager
    property real snapTime: 0.35
    // Set by its view.
    property int count: 0
    property int activeTab: -1

    view: "ui::HorizontalEndlessPagerComponent"
    width: parent ? parent.width : 0
    implicitHeight: pages.height + 36 + dots.height
    keepsDrag: true
    clip: true

    Panel { id: pages; name: "pages"; width: pager.width; height: childrenRect.height }
    Dots { id: dots; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } count: pager.count; current: pager.activeTab }
}
